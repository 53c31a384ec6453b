/** Whether the camera may be used, after asking where that has to happen beforehand. Here it is asked when the camera opens. */
export const requestCamera = async () => true
