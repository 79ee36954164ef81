using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Board of tiles that change their colours. Clicks on the target colour earn points, others cost a life.
/// </summary>
public sealed class MG6ColorTilesController : Component, IMiniGameParamsReceiver, ITapObjectListener,
    IMGScoreUpdateTrigger, IMGLifeUpdateTrigger, IMiniGameplayEventsReceiver
{
    private const string Sounds = "event:/sfx/minigames/";

    /// <summary>Seconds before a change at which the board announces it.</summary>
    private const float ReminderSeconds = 0.5f;

    /// <summary>Seconds until everything changes once no tile is left to click.</summary>
    private const float SecondsDone = 0.4f;

    /// <summary>Seconds after a change in which a wrong click was meant for the colour before it.</summary>
    private const float SecondsToSee = 0.5f;

    [Authored] internal Colour[] m_Colors = [];
    [Authored] internal MG6ColorTile[] m_ColorTiles = [];

    /// <summary>Tiles that only announce the change.</summary>
    [Authored] internal MG6ColorTile[] m_CommonTiles = [];

    [Authored] internal MG6ColorPaletteRandomizer m_Lamp = null!;

    /// <summary>Seconds until the next change. The lamp only changes together with the board.</summary>
    [Authored] internal MGSimpleCountDown m_Countdown = null!;

    private int m_TilesColorChangeInterval, m_MinTargetColorTiles;
    private float m_Elapsed, m_DoneTime;
    private bool m_IsRunning, m_HasReminded;

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        m_TilesColorChangeInterval = paramsHelper.GetIntParameter(ParameterName.Tilecolorchangeinterval);
        m_MinTargetColorTiles = paramsHelper.GetIntParameter(ParameterName.Mintargetcolortiles);
    }

    public void GameStartEvent()
    {
        if (m_IsRunning)
            return;
        m_IsRunning = true;
        RandomizeTilesColor();
    }

    public void TappedObject(SceneObject tapped)
    {
        var tile = Array.Find(m_ColorTiles, tile => tile.SceneObject == tapped);
        if (!MiniGameplayManager.IsPlaying || tile == null || !tile.CanClick)
            return;
        var isCorrect = MG6Colors.AreSame(tile.Color, MG6Colors.Shared.CurrentColor);
        if (!isCorrect && m_Elapsed < SecondsToSee)
            return;
        if (isCorrect)
        {
            tile.SetState(ColorTileState.Selected);
            InvokeUtils.ProtectedInvoke(UpdateScore, ScoreUpdate.OfPlayer(1));
        }
        else
        {
            InvokeUtils.ProtectedInvoke(UpdateLife, 1);
            MiniGameplayManager.ShowLostLife(tile.Transform.Position);
        }
        AudioManager.Instance.PlaySound(Sounds + (isCorrect ? "Correct_tile_tap" : "Wrong_tile"));
        tile.ShowCorrectClick(isCorrect);
    }

    protected override void Frame()
    {
        if (!m_IsRunning || !MiniGameplayManager.IsPlaying)
            return;
        m_Elapsed += Runtime.Clock.FrameTime;
        if (Array.Exists(m_ColorTiles, static tile => tile.IsSought))
        {
            m_DoneTime = 0;
        }
        else
        {
            if (m_DoneTime <= 0)
                m_Countdown.RunOut(SecondsDone);
            m_DoneTime += Runtime.Clock.FrameTime;
        }
        var isDone = m_DoneTime >= SecondsDone;
        if (isDone)
            m_Lamp.Renew();
        if (isDone || m_Elapsed >= m_TilesColorChangeInterval)
        {
            RandomizeTilesColor();
            (m_Elapsed, m_HasReminded) = (isDone ? 0 : m_Elapsed - m_TilesColorChangeInterval, false);
            m_Countdown.Restart();
        }
        else if (!m_HasReminded && m_Elapsed >= m_TilesColorChangeInterval - ReminderSeconds)
        {
            m_HasReminded = true;
            foreach (var tile in m_CommonTiles)
                tile.PlayAnimationSequence(loopLast: true);
        }
    }

    private void RandomizeTilesColor()
    {
        if (m_Colors.Length == 0)
            return;
        var (current, dealt) = (MG6Colors.Shared.CurrentColor, MG6Colors.Shared.RandomColors);
        dealt.Clear();
        dealt.AddRange(m_ColorTiles.Select(_ => m_Colors[Runtime.Random.Range(0, m_Colors.Length)]));
        if (current != Colour.Clear)
            AddMissing(dealt, current);
        for (var i = 0; i < m_ColorTiles.Length; i++)
            m_ColorTiles[i].SetColor(dealt[i]);
        AudioManager.Instance.PlaySound(Sounds + "Tile_color_change");
    }

    /// <summary>Adds tiles of the target colour up to the required minimum.</summary>
    private void AddMissing(List<Colour> dealt, Colour current)
    {
        var others = Enumerable.Range(0, dealt.Count).Where(i => !MG6Colors.AreSame(dealt[i], current)).ToList();
        for (var missing = m_MinTargetColorTiles - (dealt.Count - others.Count); missing > 0 && others.Count > 0; missing--)
        {
            var drawn = Runtime.Random.Range(0, others.Count);
            dealt[others[drawn]] = current;
            others.RemoveAt(drawn);
        }
    }
}
