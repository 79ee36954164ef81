/*
 * Reads a closet together with the rewards and costs that came with it. Until ParseResponse has
 * run, the closet is null and both arrays are empty, not null.
 */
namespace Marrowick.Game;

/// <summary>The heroine's wardrobe. Only part of other responses.</summary>
public sealed class AvatarClosetStateResponse : BaseSuccessResponse
{
    public Closet? ClosetState { get; private set; }

    public ItemQuantity[] Rewards { get; private set; } = [];

    public ItemQuantity[] Costs { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ClosetState = parser.GetParsedObject("closet", Closet.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
