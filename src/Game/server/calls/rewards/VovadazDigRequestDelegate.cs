/*
 * Reports the outcome of a dig; response can be set even when succeeded is false.
 */
namespace Marrowick.Game;

public delegate void VovadazDigRequestDelegate(bool succeeded, VovadazDigResponse? response);
