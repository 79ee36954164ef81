/*
 * Pairs an animation controller with its labels, empty by default.
 */
namespace Marrowick.Game;

public sealed class FlashAnimSequenceData
{
    public AFlashAnimController? animController;
    public string[] animLabels = [];
}
