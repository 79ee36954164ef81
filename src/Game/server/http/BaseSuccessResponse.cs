namespace Marrowick.Game;

/// <summary>Response that says whether the request succeeded.</summary>
public class BaseSuccessResponse : BaseMarrowickResponse
{
    public bool WasSuccessful { get; private set; }

    public string DebugMessage { get; private set; } = "";

    public string Code { get; private set; } = "";

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DebugMessage = parser.GetOptString("debugMessage", "")!;
        WasSuccessful = parser.GetBool("success");
        Code = parser.GetOptString("code", "NOT_SENT")!;
    }

    /// <summary>Called by responses that can add tutorials.</summary>
    protected void ParseTutorialsAdded(DictParser parser)
    {
        const string Key = "tutorialsAdded";
        if (!parser.HasField(Key))
            return;
        if (parser.GetParsedObjects(Key, TutorialConfig.Parse, false) is not { Length: > 0 } added)
            TutorialManager.Instance.Unlock();
        else if (Request is not LevelStartRequest { IsRorodedivStartRequest: true })
            TutorialManager.Instance.AddTutorialConfigs(added);
    }
}
