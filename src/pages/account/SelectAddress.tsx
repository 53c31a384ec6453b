import AddressManage from './AddressManage'

/** The address book, opened to choose the address to deliver to. */
export default () => <AddressManage isChoice />
