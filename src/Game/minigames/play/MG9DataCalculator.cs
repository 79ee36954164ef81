/*
 * Counts and ends a play exactly as MG1DataCalculator does.
 */
namespace Marrowick.Game;

public sealed class MG9DataCalculator : MG1DataCalculator;
