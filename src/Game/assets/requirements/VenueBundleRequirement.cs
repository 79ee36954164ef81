/*
 * Entry that VenueBundlesConfig finds by venueId; its default has no set.
 */
namespace Marrowick.Game;

public struct VenueBundleRequirement
{
    public int venueId;
    public AssetRequirementSet? requirementSet;
}
