/*
 * Adds no rules to those inherited from MG1DataCalculator.
 */
namespace Marrowick.Game;

public sealed class MG8DataCalculator : MG1DataCalculator;
