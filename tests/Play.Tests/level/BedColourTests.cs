using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests when a hotel bed changes its colour.</summary>
public sealed class BedColourTests : PlayTest
{
    [Fact]
    public void A_bed_takes_on_the_colour_of_its_guests_once_they_have_been_seen_in_the_old_one()
    {
        Options = Options with { Player = "3-1-2" };
        Run.Start();
        Run.Do("level 3-1-2");
        Run.BeginShift();
        var game = Contexts.sharedInstance.game;
        GameEntity? party = null;
        Run.Until(
            () => (party = CustomerUtils.GetMovableCustomer(game.GetGroup(GameMatcher.CustomerParty).GetEntities()))
                is not null, 10);
        var room = Array.Find(
            game.GetGroup(GameMatcher.CustomerStation).GetEntities(),
            static station => GameEntityLink.GetLinkedGameObject(station)!.Name == "room_1")!;
        var isRed = CustomerStationUtils.GetFirstCustomerColor(party, game) == StationColor.kRed;
        room.ReplaceColor(isRed ? StationColor.kBlue : StationColor.kRed);
        Run.Wait(0.1);
        var blanket = Run.Find("room_1")!.FindAllBelow<SpriteRenderer>()
            .Find(static picture => picture.SceneObject.Name == "room-blanket")!;
        var old = blanket.Colour;

        Run.Tap("room_1");
        Run.Until(() => Run.Find("room_1")!.FindBelow<CustomerFigureMotion>() is { HasArrived: true }, 5);
        Run.Wait(0.6);
        Assert.Equal(old, blanket.Colour);
        Run.Until(() => blanket.Colour != old, 1, "the new colour");
    }
}
