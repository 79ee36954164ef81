using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Developer switches. Whether cheats are available is determined at startup; all switches are off and cannot be turned
/// on.
/// </summary>
public sealed class CheatsController : ASingleton<CheatsController>
{
    public bool Enabled => Runtime.Host.IsDeveloper;

    public bool BuildEnabled => Runtime.Host.IsDeveloper;

    public bool GetUnlockAllCharacters() => false;

    public bool GetUnlockAllCharacterSkins() => false;

    public bool GetTutorialsOff() => false;

    public bool GetDailyDeliveryOff() => false;

    public bool GetEventPopupsOff() => false;

    public bool GetUnlockAllFeatures() => false;

    public bool GetForceEnableDevice() => false;

    public bool GetGdprForceEnabled() => false;

    public bool GetIsUnderageForceEnabled() => false;

    public bool GetLocalizationDummyPass() => false;

    public float GetLocalizationDummyPassLength() => 1;

    public bool GetNoAutoSelectedBoosts() => false;

    public bool GetShowAllAvatarItems() => false;

    public bool GetAutosaveEnabled() => false;

    public bool GetAutosaveTutorialEnabled() => false;

    public int GetAutosaveCnt() => 0;

    public int GetAutosaveTutorialCnt() => 0;

    public string GetAutosavePrefix() => "";

    public string GetAutosaveTutorialPrefix() => "";

    public string GetLastAutosaveTag() => "";

    public void SetDailyDeliveryOff(bool value) { }

    public void SetEventPopupsOff(bool value) { }

    public void SetShowAllAvatarItems(bool value) { }

    public void SetAutosaveEnabled(bool value) { }

    public void SetAutosavePrefix(string value) { }

    public void SetAutosaveCnt(int value) { }

    public void SetAutosaveTutorialEnabled(bool value) { }

    public void SetAutosaveTutorialPrefix(string value) { }

    public void SetAutosaveTutorialCnt(int value) { }

    /// <summary>Does not save anything, only runs the callback.</summary>
    public void AutosaveBeforeTodoList(string context, Action? onComplete) => InvokeUtils.ProtectedInvoke(onComplete);

    /// <summary>Does not save anything, only runs the callback.</summary>
    public void AutosaveBeforeTutorial(string context, Action? onComplete) => InvokeUtils.ProtectedInvoke(onComplete);

    /// <summary>Always deactivates them, because developer tools have their own scenes.</summary>
    public void SetActive(SceneObject[] cheatObjects) => GameObjectUtils.LazySetActive(cheatObjects, false);
}
