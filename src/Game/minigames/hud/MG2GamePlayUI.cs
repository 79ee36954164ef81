/*
 * Gives this game's HUD its own type, with all behaviour inherited from MG1GamePlayUI.
 */
namespace Marrowick.Game;

public sealed class MG2GamePlayUI : MG1GamePlayUI;
