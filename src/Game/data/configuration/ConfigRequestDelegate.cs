/*
 * Callback that receives the outcome of a request as a single flag.
 */
namespace Marrowick.Game;

public delegate void ConfigRequestDelegate(bool successful);
