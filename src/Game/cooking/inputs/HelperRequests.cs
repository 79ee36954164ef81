namespace Marrowick.Game;

/// <summary>Requests from stations to the venue's helper. Each becomes a ticket on the helper's rail.</summary>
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
