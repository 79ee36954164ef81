namespace Marrowick.Game;

public sealed class FlashAnimSequenceData
{
    public FlashAnimController? animController;
    public string[] animLabels = [];
}
