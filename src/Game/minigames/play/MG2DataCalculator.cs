/*
 * Plays by the rules of MG1DataCalculator for score, lives and time.
 */
namespace Marrowick.Game;

public sealed class MG2DataCalculator : MG1DataCalculator;
