/*
 * Carries the result to listeners of InitHttpController.OnInitComplete, failures included.
 */
namespace Marrowick.Game;

public delegate void InitCompleteDelegate(bool wasSuccessful);
