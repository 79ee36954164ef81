/*
 * Invalid must stay first, because failed lookups return value 0.
 */
namespace Marrowick.Game;

public enum DashboardCardType
{
    Invalid,
    Quest,
    Nip,
    Cooking,
    Vip,
    Episode,
}
