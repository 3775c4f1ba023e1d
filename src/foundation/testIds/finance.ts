/*
 * Builds the identifiers by which tests find the parts of a financial report screen, once at load.
 */
import { id } from './id';

/**
 * Year and category strings spell out their path to stay distinct, as in
 * timeFrameYearItemModalPfmScreenId; the top bar's three equal those of creditScreen.
 */
export const pfmScreen = {
  id: id('PfmScreenId'),
  topBar: {
    id: id('topBarId'),
    startButton: { id: id('startButtonId') },
    endButton: { id: id('endButtonId') },
  },
  timeFrame: {
    id: id('timeFramePfmScreenId'),
    year: {
      id: id('timeFrameYearPfmScreenId'),
      modal: {
        id: id('timeFrameYearModalPfmScreenId'),
        item: { id: id('timeFrameYearItemModalPfmScreenId') },
      },
    },
  },
  category: {
    id: id('categoryPfmScreenId'),
    unCategorizedList: { id: id('unCategorizedListCategoryPfmScreenId') },
    categorizedList: { id: id('categorizedListCategoryPfmScreenId') },
  },
  detailScreen: { id: id('detailScreenScreenId') },
};
