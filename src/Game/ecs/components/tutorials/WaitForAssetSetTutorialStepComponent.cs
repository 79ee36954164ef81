/*
 * Marks an asset-set wait; the base callback signals its end.
 */
namespace Marrowick.Game;

public sealed class WaitForAssetSetTutorialStepComponent : TutorialStepComponent;
