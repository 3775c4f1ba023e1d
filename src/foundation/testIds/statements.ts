import { id } from './id';

export const depositStatementScreen = {
  id: id('depositStatementScreenId'),
  statementCard: { id: id('statementCardId') },
};

export const reportScreen = {
  id: id('reportScreen'),
  topBar: {
    id: id('topBarId'),
    startButton: { id: id('refreshButtonId') },
    endButton: { id: id('supportButtonId') },
  },
  chips: {
    list: {
      item: { id: id('reportScreenChipsId') },
    },
  },
};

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
