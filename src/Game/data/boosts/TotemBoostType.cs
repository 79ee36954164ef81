/*
 * Kinds of totem boost; Unknown comes last, so an unset value reads as FreePlay.
 */
namespace Marrowick.Game;

public enum TotemBoostType
{
    FreePlay,
    GoldDrop,
    Frenzy,
    EpisodeCurrency,
    Unknown,
}
