namespace Marrowick.Game;

/// <summary>What a tutorial lets the store of a venue recommend. No tutorial does yet.</summary>
/// <param name="ids">The dish, the station and the guest; below 0 for none.</param>
public readonly struct TutorialVenueStoreRecSession((int Coins, int Speed, int Hearts)? ids)
{
    private readonly (int Coins, int Speed, int Hearts)? m_Ids = ids;

    public bool HasSession => m_Ids is not null;

    public bool HasCoinUpgradeRec => CoinUpgradeRecId >= 0;

    public bool HasSpeedUpgradeRec => SpeedUpgradeRecId >= 0;

    public bool HasHeartUpgradeRec => HeartUpgradeRecId >= 0;

    public int CoinUpgradeRecId => m_Ids?.Coins ?? -1;

    public int SpeedUpgradeRecId => m_Ids?.Speed ?? -1;

    public int HeartUpgradeRecId => m_Ids?.Hearts ?? -1;
}
