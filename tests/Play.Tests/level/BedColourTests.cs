/*
 * Follows one party to a hotel bed and checks when the blanket changes. The bed is first given a
 * colour unlike the party's; after the tap the blanket must keep it until the guests have arrived
 * and shown their sign, then change, and the sign must go.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests when a hotel bed changes its colour.</summary>
public sealed class BedColourTests : PlayTest
{
    [Fact]
    public void Guests_bring_their_sign_to_a_bed_which_then_takes_on_its_colour()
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
        var colour = CustomerStationUtils.GetFirstCustomerColor(party, game);
        // The bed gets a colour that differs from the party's, or no change could be seen: a red
        // party finds a blue bed, any other a red one.
        room.ReplaceColor(colour == StationColor.kRed ? StationColor.kBlue : StationColor.kRed);
        Run.Wait(0.1);
        var blanket = Run.Find("room_1")!.FindAllBelow<SpriteRenderer>()
            .Find(static picture => picture.SceneObject.Name == "room-blanket")!;
        var old = blanket.Colour;

        Run.Tap("room_1");
        Run.Until(() => Run.Find("room_1")!.FindBelow<CustomerFigureMotion>() is { HasArrived: true }, 5);
        // The guests have arrived, but the blanket must still be as it was.
        Run.Wait(0.6);
        Assert.Equal(old, blanket.Colour);
        var sign = Run.Find("room_1")!.FindAllBelow<SpriteRenderer>()
            .Find(static picture => picture.SceneObject.Name == "Brought")!;
        // Cuts the leading k from the name of the colour, so kRed gives mark-brought-red.
        Assert.Equal($"mark-brought-{colour.ToString()[1..].ToLowerInvariant()}", sign.Sprite?.Name);
        Run.Until(() => blanket.Colour != old, 1, "the new colour");
        Run.Wait(0.1);
        Assert.Null(sign.Sprite);
    }
}
