/*
 * Builds the JSON texts with which tests let the server double answer level calls. Init is fixed,
 * while Start and Finish insert the values a test needs, such as the instance id or the coins
 * paid. The texts use single quotes, so whatever parses them has to accept or replace these.
 */
namespace Marrowick.Game.Tests;

/// <summary>Answers of the server to calls around a level.</summary>
internal static class LevelAnswers
{
    public const string Init =
        "{'success':true, 'endCondition':'seconds', 'endConditionTarget':45, 'winConditions':"
        + "[{'type':'coins', 'target':9, 'star':1}]}";

    /// <param name="more">Further members.</param>
    public static string Start(string instanceId, string more = "'tutorialsAdded':[]") => $$"""
        {'success':true, 'levelInstanceId':'{{instanceId}}', 'queueSize':3, 'venueConfigurationId':1,
         'levelDifficultyModifiers':{'dynamicDifficultyEnabled':false, 'casualPlayer':false, 'lapsedPlayerDynamicDifficultyEnabled':false, 'lapsedPlayer':false,
         'singleLevelCasualDynamicDifficultyEnabled':false, 'singleLevelCasualPlayer':false,
         'superCasualDynamicDifficultyEnabled':false, 'superCasualPlayer':false, 'levelTimerMultiplier':1,
         'frenzyPointsThreshold':100}, 'energy':{'energy':25, 'updatedAt':0, 'regularEnergyCap':30}, {{more}} }
        """;

    /// <summary>Answer for a level of venue 1, chapter 1.</summary>
    /// <param name="openLevels">All of them have one star, except the last.</param>
    public static string Finish(int coins = 0, int levelId = 1, int openLevels = 1)
    {
        var levels = Enumerable.Range(1, openLevels)
            .Select(id => $"{{'id':{id}, 'attempts':1, 'winConditionsMet':[{(id < openLevels ? "1" : "")}]}}");
        return $$"""
            {'success':true, 'globalLevelId':{'venueId':1, 'chapterId':1, 'levelId':{{levelId}}}, 'eventExpired':false,
             'baseScore':0, 'previousHighBaseScore':-1, 'previousHighScore':-1, 'score':0,
             'rewards':[{'type':'currency', 'refId':1, 'quantity':{{coins}}}],
             'venueTotalStarsEarned':{{openLevels - 1}}, 'furthestChapterUnlockedId':1,
             'venueChapterProgress':[{'id':1, 'furthestLevelIdUnlocked':{{openLevels}}, 'totalStarsEarned':0,
                                      'attempted':true, 'levels':[{{string.Join(',', levels)}}]}]}
            """;
    }
}
