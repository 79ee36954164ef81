/*
 * Takes its whole behaviour, including the end, from MG1DataCalculator.
 */
namespace Marrowick.Game;

public sealed class MG7DataCalculator : MG1DataCalculator;
