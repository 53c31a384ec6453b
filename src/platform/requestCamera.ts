/** Asks for permission to use the camera where that must happen beforehand. Other systems ask when the camera opens. */
export const requestCamera = async () => true
