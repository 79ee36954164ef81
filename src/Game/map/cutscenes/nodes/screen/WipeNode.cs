using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Covers the whole screen with black, or reveals it again.</summary>
public sealed class WipeNode : BaseNode
{
    private static readonly string[][] s_Origins =
    [
        ["Left", "Right"], ["Bottom", "Top"], ["BottomLeft", "TopLeft", "TopRight", "BottomRight"],
        ["Bottom", "Left", "Top", "Right"], ["Bottom", "Right", "Top", "Left"],
    ];

    public WipeOnOff wipeOnOff;
    public FillMethod fillMethod = FillMethod.Radial360;

    /// <summary>Side or corner at which the fill starts. The numbering depends on the fill method.</summary>
    public int fillOrigin = 2;
    public bool fillClockwise = true;

    /// <summary>Text id, or the text itself. Shown once the screen is covered.</summary>
    public NodeParam textLocId = new(BindingType.String);
    public bool showAudioFields;

    /// <summary>Played when the screen is covered.</summary>
    public NodeParam stingerSfx = new(BindingType.FMODEventRef);
    public NodeParam musicState = new(BindingType.MusicState);
    public NodeParam activitySfx = new(BindingType.FMODEventRef);
    public float delayedActivitySfxStart;
    public string activitySfxBindingName = "";
    public bool restoreMusicVolumeIfDipped = true;

    public enum WipeOnOff
    {
        ON = 0,
        OFF = 1,
    }

    public enum FillMethod
    {
        Horizontal = 0,
        Vertical = 1,
        Radial90 = 2,
        Radial180 = 3,
        Radial360 = 4,
    }

    public override string WindowTitle =>
        $"Wipe: {wipeOnOff}, {fillMethod}, {OriginName}, {(fillClockwise ? "CW" : "CCW")}";

    /// <summary>Side at which the fill starts. Each corner is mapped to a side.</summary>
    internal Side Origin => OriginName switch
    {
        "Left" or "BottomLeft" => Side.Left,
        "Right" or "TopRight" => Side.Right,
        "Bottom" or "BottomRight" => Side.Bottom,
        _ => Side.Top,
    };

    private string OriginName =>
        s_Origins.ElementAtOrDefault((int)fillMethod)?.ElementAtOrDefault(fillOrigin) ?? "";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeWipeNode(this);
}
