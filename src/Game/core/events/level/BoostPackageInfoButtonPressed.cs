namespace Marrowick.Game;

/// <summary><c>packageId</c> is 0 when another level has been selected.</summary>
public sealed class BoostPackageInfoButtonPressed(int packageId) : GameEvent<BoostPackageInfoButtonPressed>
{
    public readonly int PackageId = packageId;

    public static void Post(int packageId) => new BoostPackageInfoButtonPressed(packageId).PostInternal(EVENT_ID);
}
