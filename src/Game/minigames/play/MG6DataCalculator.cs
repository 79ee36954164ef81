/*
 * Leaves scoring, lives, time and ending to MG1DataCalculator unchanged.
 */
namespace Marrowick.Game;

public sealed class MG6DataCalculator : MG1DataCalculator;
