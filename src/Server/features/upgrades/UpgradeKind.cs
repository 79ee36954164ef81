/*
 * Tells apart dishes (Supply) and stations, whose levels are stored separately.
 */
namespace Marrowick.Server;

internal enum UpgradeKind
{
    Supply,
    Station,
}
