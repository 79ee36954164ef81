/*
 * Holds the packages for sale; Find returns null for an unknown id.
 */
namespace Marrowick.Server;

internal sealed record PackageTable(PackageRules[] Packages)
{
    public PackageRules? Find(int id) => Array.Find(Packages, package => package.Id == id);
}
