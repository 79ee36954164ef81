namespace Marrowick.Server;

/// <summary>News: the player has bought a package.</summary>
internal sealed record PackageBought(PackageRules Package);
