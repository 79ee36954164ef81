namespace Marrowick.Game;

/// <summary>What a station asks the venue's helper for. It becomes a ticket on his rail.</summary>
public static class HelperRequests
{
    public static void Add(GameContext context, GameEntity station, int supplyId, int amount)
    {
        var request = context.CreateEntity();
        request.AddStationHelperRequest(supplyId);
        request.AddQuantity(amount);
        GameNodeUtils.Add(station, request, context);
    }
}
