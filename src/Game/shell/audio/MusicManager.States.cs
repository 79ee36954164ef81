namespace Marrowick.Game;

public sealed partial class MusicManager
{
    /// <summary>The numbers are stored in scenes and in the configuration.</summary>
    public enum MusicState
    {
        NONE, Map, MapMellow, MapQuestComplete, MapAvatarStore, MapGlobalStore,
        VenuePreGame, VenueGameplayIntro, VenueGameplay1, VenueGameplay2, VenueGameplay3, VenuePaused, VenueUnPaused,
        VenueGameplay2x, VenueGameplayAnticipation, VenueOutroWin, VenueOutroLose,
        LandingScreenIntro, MapNeighborhood2, MapLastKnown, PimsySong, MapGoon,
        MapBossaBeatON, MapBossaBeatOFF, MapBongosON, MapBongosOFF, MapGrandmaZone,
        Halloween, VenuePreGameRad, VenueGameplayIntroRad, Winter, Valentines, MapDanceClub, MapNeighborhood3,
        LandingScreenIntroTag1, MapTag1, LandingScreenIntroTag2, MapTag2, MapNip2, MapNeighborhood4,
        MapCooking1, MapOriginalVocals, Halloween2022, Christmas2022, MapVVEMusic, MapVVEMusicWithIntro, MapGGWMusic,
        Halloween2023, Minigame6,
    }

    /// <summary>Groups of pieces. A change within a group continues at the same position.</summary>
    public enum MusicGroup
    {
        NONE,
        MapGroup,
    }
}
