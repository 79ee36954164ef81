namespace Marrowick.Content;

/// <summary>Slot of every figure with its drawings for each view, named without the person.</summary>
/// <param name="Front">Drawing for the front view; empty for none.</param>
/// <param name="Width">Horizontal scale; negative for a mirrored drawing.</param>
internal sealed record FigurePart(
    string Slot, string Bone, string Front, string Side = "", string Back = "", float Width = 1)
{
    public string SeenFrom(View view) => view switch
    {
        View.Side => Side,
        View.Back => Back,
        _ => Front,
    };
}
