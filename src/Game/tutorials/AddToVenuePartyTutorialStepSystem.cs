namespace Marrowick.Game;

/// <summary>Lets a tutorial send guests of its own into a level.</summary>
public static class AddToVenuePartyTutorialStepSystem
{
    /// <summary>The tutorial's guests come first.</summary>
    [Unbuilt("tutorials")]
    public static void PrependAdditiveTutorialPartyToParty(ref PartyInstance[] parties) { }
}
