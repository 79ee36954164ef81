/*
 * Receives the payload of a GetTag request, possibly more than once.
 */
namespace Marrowick.Game;

public delegate void PayloadCallback(PayloadResult result);
