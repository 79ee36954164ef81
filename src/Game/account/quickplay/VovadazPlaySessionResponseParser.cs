/*
 * Reports after login, level init and level finish responses whether vovadazTreasureStatus was
 * present. Only its presence counts: a null result raises the event with false, and the content is
 * not read.
 */
namespace Marrowick.Game;

/// <summary>Reads from several responses whether quick play includes the digs.</summary>
public sealed class VovadazPlaySessionResponseParser
{
    public VovadazPlaySessionResponseParser() => AddListeners();

    public event Action<bool>? OnSkillPlaySessionUpdated;

    public void AddListeners()
    {
        // Removing first lets AddListeners be called again without doubling the subscriptions,
        // which would raise the event twice per response.
        RemoveListeners();
        LoginResponse.OnParseResponse += ParseResponse;
        LevelInitResponse.OnParseResponse += ParseResponse;
        LevelFinishResponse.OnParseResponse += ParseResponse;
    }

    public void RemoveListeners()
    {
        LoginResponse.OnParseResponse -= ParseResponse;
        LevelInitResponse.OnParseResponse -= ParseResponse;
        LevelFinishResponse.OnParseResponse -= ParseResponse;
    }

    public void ParseResponse(DictParser parser) => InvokeUtils.ProtectedInvoke(
        OnSkillPlaySessionUpdated, parser.GetOptRawObject("vovadazTreasureStatus", null) is not null);
}
