using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Full state of the player as sent by the server. The player data controller owns the current record and updates it in
/// place between logins.
/// </summary>
public sealed class PlayerData(DictParser parser)
{
    public static readonly Func<DictParser, PlayerData> Parse = ParseImpl;

    public string Id = parser.GetString("id");
    public string UserName = parser.GetString("name");
    public string DisplayName = parser.GetOptString("displayName", "");

    /// <summary>Id of the picture next to the player's name.</summary>
    public int MementoId = parser.GetOptInt("profileMementoId", 0);

    public DateTime CreatedAt = parser.GetOptDate("createdAt", Runtime.Clock.LocalDate.DateTime);
    public Avatar? AvatarState = parser.GetParsedObject("avatar", Avatar.Parse);
    public Closet? ClosetState = parser.GetParsedObject("closet", Closet.Parse);

    /// <summary>
    /// One entry per type and id. Entries are immutable, and the array is replaced when one is added.
    /// </summary>
    public ItemQuantity[] Inventory = parser.GetParsedObjects("inventory", ItemQuantity.Parse);

    public EnergyBalance? EnergyBalance = parser.GetParsedObject("energy", EnergyBalance.Parse);
    public EnergyBalance NIPEventEnergyBalance =
        parser.GetOptParsedObject("nipEnergy", EnergyBalance.Parse, new EnergyBalance());

    /// <summary>Same instance as the balance of other events when the server sends none.</summary>
    public EnergyBalance VVEEventEnergyBalance = null!;

    public Dictionary<int, VenueProgress> VenueProgressMap =
        parser.GetParsedObjectsWithIntId("venues", VenueProgress.Parse, skipFailedEntries: true);
    public Dictionary<int, NeighborhoodProgress> NeighborhoodProgressMap =
        parser.GetParsedObjectsWithIntId("neighborhoods", NeighborhoodProgress.Parse, skipFailedEntries: true);
    public Dictionary<int, CharacterData> Characters =
        parser.GetParsedObjectsWithIntId("characters", CharacterData.Parse, skipFailedEntries: true);

    /// <summary>Keyed by group id. Not part of the record itself, but of the response that contains it.</summary>
    public Dictionary<int, MapItemGroupState> MapItemGroupStates = [];

    /// <summary>Estimated lifetime value, used by the store.</summary>
    public float Ltv = parser.GetOptFloat("ltv", 0);

    public ActiveTotemBoost[] TotemBoosts = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
    public Memento[] Mementos = parser.GetParsedObjects("mementos", Memento.Parse);
    public int[] ClaimedMapItemSets = parser.GetIntArray("claimedMapItemSets");
    public Dictionary<int, LTEventState> LTEventStates = [];
    public ViewedItem[] ViewedItems = parser.GetParsedObjects("viewedItems", ViewedItem.Parse);
    public CurrentDeliveryState? DeliveryState =
        parser.GetOptParsedObject("dailyDeliveryCurrent", CurrentDeliveryState.Parse);
    public HashSet<int> EventsPlayed = parser.GetIntSet("eventTemplatesPlayed");
    public bool FacebookRewardRedeemed = parser.GetOptBool("isFacebookRewardRedeemed", false);
    public bool EmailRewardRedeemed = parser.GetOptBool("isEmailRewardRedeemed", false);
    public bool EmailOfferRewardRedeemed = parser.GetOptBool("isEmailOfferRewardRedeemed", false);
    public string LinkedEmailAddress = parser.GetOptString("email", "");
    public Dictionary<int, VaultEventState> VaultEventStates =
        parser.GetParsedObjectsWithIntId("vaultEventProgress", VaultEventState.Parse);
    public string InvitorId = parser.GetOptString("invitorId", "");
    public int[] SuperHelperChefSkins = parser.GetIntArray("superHelperChefSkins");

    /// <summary>Venue events use standard energy, whatever balance the server sends for them.</summary>
    public EnergyBalance? GetEnergyBalance(EnergyType type)
    {
        switch (type)
        {
            case EnergyType.Standard or EnergyType.VVEEvent:
                return EnergyBalance;
            case EnergyType.NIPEvent:
                return NIPEventEnergyBalance;
            case EnergyType.Undefined:
                DebugUtils.LogError("Trying to get the 'EnergyBalance' object for 'EnergyType.Undefined'!");
                return null;
            default:
                DebugUtils.LogError(
                    "Trying to get the 'EnergyBalance' object for an unknown 'EnergyType' value "
                    + $"(integer '{(int)type}')! Do we need to add code to handle this particular energy type?");
                return null;
        }
    }

    /// <summary>Copies the new values into the existing object.</summary>
    public void UpdateEnergyBalance(EnergyType type, EnergyBalance balance)
    {
        switch (type)
        {
            case EnergyType.Standard or EnergyType.VVEEvent:
                EnergyBalance.Update(ref EnergyBalance, balance);
                break;
            case EnergyType.NIPEvent:
                NIPEventEnergyBalance.Assign(balance);
                break;
            case EnergyType.Undefined:
                DebugUtils.LogError("Trying to update the 'EnergyBalance' object for 'EnergyType.Undefined'!");
                break;
            default:
                DebugUtils.LogError(
                    "Trying to update an 'EnergyBalance' object for an unknown 'EnergyType' with integer value "
                    + $"'{(int)type}'! Do we need to add code to handle this particular energy type?");
                break;
        }
    }

    private static PlayerData ParseImpl(DictParser parser)
    {
        var player = new PlayerData(parser);
        player.VVEEventEnergyBalance =
            parser.GetOptParsedObject("vveEnergy", EnergyBalance.Parse, player.NIPEventEnergyBalance);
        return player;
    }
}
