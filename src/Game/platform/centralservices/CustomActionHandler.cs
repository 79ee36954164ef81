/*
 * Receives a custom action together with its data.
 */
namespace Marrowick.Game;

public delegate void CustomActionHandler(CustomAction act);
