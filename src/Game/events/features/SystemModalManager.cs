namespace Marrowick.Game;

/// <summary>Windows that the server asks to be shown.</summary>
[Unbuilt("days")]
public sealed class SystemModalManager : ASingleton<SystemModalManager>
{
    public SystemModal[] SystemModals { get; set; } = [];
}
