/*
 * Carries an optional store tile beside the inherited parameters and callback.
 */
namespace Marrowick.Game;

public sealed class OverrideGlobalStoreTilesTutorialStepComponent : TutorialStepComponent
{
    public GlobalStoreTile? storeTile;
}
