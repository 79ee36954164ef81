namespace Marrowick.Game;

/// <summary>The sounds of taking a supply and of putting it down.</summary>
public struct SupplyAudioBinding
{
    public int m_SupplyId;

    /// <summary>For authors.</summary>
    public string m_Description;
    public string m_PickupSfx;
    public string m_DropoffSfx;
}
