namespace Marrowick.Game;

/// <summary>Sounds for picking a supply up and putting it down.</summary>
public struct SupplyAudioBinding
{
    public int m_SupplyId;

    /// <summary>Note for authors.</summary>
    public string m_Description;
    public string m_PickupSfx;
    public string m_DropoffSfx;
}
