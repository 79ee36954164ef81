namespace Marrowick.Content;

/// <summary>
/// A slot that every figure has, and what it shows in each view: drawings, without the name of the person.
/// </summary>
/// <param name="Front">Empty, like the others, for nothing.</param>
/// <param name="Width">Below 0 for a mirrored drawing.</param>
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
