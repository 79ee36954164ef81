/*
 * Adds nothing to the singleton behaviour that it inherits from ASingleton.
 */
namespace Marrowick.Game;

public sealed class LogRecorder : ASingleton<LogRecorder>;
