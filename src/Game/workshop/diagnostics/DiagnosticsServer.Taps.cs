/*
 * Handles two independent tasks that meet in RecordTap. For a recording, StartRecordingTaps opens
 * a list, RecordTap appends to it and StopRecordingTaps writes it out as a Python script. For
 * guidance, WaitForTapOnGameObject whitelists names and highlights their objects, and RecordTap
 * takes the highlight away when such a name is tapped. BlockAllTaps and AllowAllTaps set the
 * whitelist to empty or null.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Records taps as a script for a test driver, or restricts them to certain objects.</remarks>
public sealed partial class DiagnosticsServer
{
    private static readonly string[] s_Tips =
    [
        "This is a test of the amazing tutorial system. Please tap <color=\"blue\">here</color>... if you value your life!!",
        "Tap <color=\"green\"><size=40>HERE</size> to confirm that hotdogs are a type of sandwich</color>",
        "Is the <color=\"red\">Admiral</color> allowed to keep what he finds?",
    ];

    private List<DiagnosticsServerTap>? m_CurrentTaps;
    private bool m_IsRecordingTaps;
    /// <summary>
    /// Set back to zero after each recorded tap, so a stored delay covers one gap and not the time
    /// since the start.
    /// </summary>
    private float m_TimeBetweenTaps;

    /// <summary>Null allows all.</summary>
    private List<string>? m_WhitelistedTappableObjects;

    public bool IsCurrentlyRecordingTaps => m_IsRecordingTaps;

    private static string TapFolder => Path.Combine(WorkshopFiles.Folder, "taps");

    public static void HideTapOnObjectTips(SceneObject? tappableObject)
    {
        if (tappableObject == null)
            return;
        TutorialCanvas.RemoveHighlight(tappableObject);
        TutorialManager.Instance.HideTutorialText();
    }

    public bool AcknowledgeTap(string gameObjectName) => true;

    public bool WasTargetedGameObjectTapped() => false;

    [Conditional(Switch)]
    public void StartRecordingTaps()
    {
        // A second start is ignored, so the taps recorded so far are kept.
        if (m_IsRecordingTaps)
            return;
        m_TimeBetweenTaps = 0;
        m_IsRecordingTaps = true;
        m_CurrentTaps = [];
    }

    [Conditional(Switch)]
    public void RecordTap(string gameObjectName)
    {
        if (m_IsRecordingTaps)
        {
            // The list cannot be null here, because StartRecordingTaps sets it together with the
            // flag.
            m_CurrentTaps!.Add(new DiagnosticsServerTap(gameObjectName, m_TimeBetweenTaps));
            m_TimeBetweenTaps = 0;
        }
        // Without a whitelist the comparison gives null, not true, so nothing is hidden.
        if (m_WhitelistedTappableObjects?.Contains(gameObjectName) == true)
            HideTapOnObjectTips(GetRegisteredTappableObjectByName(gameObjectName));
    }

    /// <summary>Saves the script under a new name.</summary>
    [Conditional(Switch)]
    public void StopRecordingTaps()
    {
        m_IsRecordingTaps = false;
        Directory.CreateDirectory(TapFolder);
        // Covers both a stop without a start, where the list is null, and a recording without
        // taps.
        if (m_CurrentTaps is not { Count: > 0 } taps)
            return;
        // Takes the lowest free number: with taps_1.py and taps_3.py present, the script becomes
        // taps_2.py.
        var number = 1;
        while (File.Exists(Path.Combine(TapFolder, $"taps_{number}.py")))
            number++;
        try
        {
            WorkshopFiles.Write(TapFolder, $"taps_{number}.py", WriteScript(taps));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Warning($"The taps could not be written: {fault.Message}");
        }
        // Emptied even after a failed write, so another stop does not write the same taps again.
        taps.Clear();
    }

    [Conditional(Switch)]
    public void WaitForTapOnGameObject(string[] gameObjectNames)
    {
        // Adds to the names already allowed, without duplicates. If all taps were allowed before,
        // they are now limited to these names.
        m_WhitelistedTappableObjects = [.. (m_WhitelistedTappableObjects ?? []).Union(gameObjectNames)];
        foreach (var name in gameObjectNames)
        {
            var target = GetRegisteredTappableObjectByName(name);
            // A name without a live object stays on the whitelist but gets no highlight.
            if (target == null)
                continue;
            TutorialCanvas.AddHighlight(target);
            TutorialManager.Instance.ShowTutorialText(
                s_Tips[RandomUtils.GetRange(SceneObject, 0, s_Tips.Length)], "", hasNextButton: true, new Vector2(0.5f),
                target, () => HideTapOnObjectTips(target));
        }
    }

    /// <summary>
    /// An empty list allows no object, unlike null.
    /// </summary>
    [Conditional(Switch)]
    public void BlockAllTaps() => m_WhitelistedTappableObjects = [];

    [Conditional(Switch)]
    public void AllowAllTaps()
    {
        m_WhitelistedTappableObjects = null;
        TutorialManager.Instance.EnableAnyTapButton(true);
    }

    private static string WriteScript(List<DiagnosticsServerTap> taps)
    {
        // The blank line at the end of the text makes it end in a line break, so the first tap
        // starts on its own line.
        var script = new StringBuilder(
            """
            import sys, os
            sys.path.append(os.getcwd())
            from util import *
            SetDiagnosticsServer()
            WaitForDiagnosticsServer()

            """);
        // Backslashes are doubled before quotes are escaped. In the other order, the backslash
        // added for a quote would be doubled too and the quote would end the Python string.
        foreach (var tap in taps)
        {
            // Escapes the name, which may contain any character.
            var name = tap.gameObjectName.Replace("\\", "\\\\").Replace("\"", "\\\"").ReplaceLineEndings("\\n");
            // The invariant culture guarantees a decimal point, so a delay of 1.5 becomes 1.50. A
            // decimal comma would read as another argument in Python.
            script.Append(
                CultureInfo.InvariantCulture, $"Tap(\"{name}\", delay = {tap.delayBeforeTapping:F2});\n");
        }
        return script.ToString();
    }
}
