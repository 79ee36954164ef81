namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has bought a package.</summary>
internal sealed record PackageBought(PackageRules Package);
