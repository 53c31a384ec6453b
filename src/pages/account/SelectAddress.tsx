import AddressManage from './AddressManage'

/** The address book for selecting the delivery address. */
export default () => <AddressManage isChoice />
