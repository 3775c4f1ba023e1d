export { Row, rials } from '@/kit/Row';
