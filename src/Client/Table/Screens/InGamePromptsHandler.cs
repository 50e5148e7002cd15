using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Explains the first games while they are played: one thing at a time, at its place on the board. The game waits for the end of an
/// explanation, so every one that is asked for is shown, and its end is told once.
/// </summary>
public sealed class InGamePromptsHandler : BaseComponent, IClickable, IFurniture
{
    private const float _promptDisappearTime = 3, TailHeight = 18, Gap = 24, NarrowWidth = 480, DeskWidth = 400;
    private const int HandTaps = 10;

    private readonly Queue<InGamePromptData> waiting = new();
    private readonly Locale _promptText = new() { Style = Styles.Tip, Align = Align.Center };
    private readonly Locale _extraText = new() { Style = Styles.Display with { Size = 44, LineHeight = 50 }, Align = Align.Center };
    private readonly Row _promptGo;
    private readonly Tail _promptArrowGo = new() { Size = new Vector2(2 * TailHeight, TailHeight) };
    private readonly Column texts;
    private InGamePromptData? _currPromptData;
    private DeskPlan? desk;

    public InGamePromptsHandler()
    {
        Inset = 0;
        _promptGo = new Row { Padding = (24, 16), Surface = new TipSurface(), Children = { _promptText } };
        Children.Add(texts = new Column { Gap = 12, Pivot = new Vector2(.5f, 0), Children = { _extraText, _promptGo } });
        Children.Add(_promptArrowGo);
        HideAll();
    }

    private static GameBoard Board => (GameBoard)GameManager.I.gameBoard!;

    /// <summary>What to explain, and where.</summary>
    public sealed class InGamePromptData : EventData
    {
        public Vector2 PromptPos;

        /// <summary>Finds the place again when the window has changed.</summary>
        public Func<Vector2?>? FindPlace { get; init; }

        /// <summary>The text's key; without one there is no bubble.</summary>
        public string PromptLocaleTag = "";

        /// <summary>A hand taps on this place meanwhile.</summary>
        public bool ShowGuideHand;
        public Vector2 GuideHandPos;

        /// <summary>The game goes on with it.</summary>
        public Action? OnDone;
        public bool ShowArrow;

        /// <summary>A word of praise.</summary>
        public string ExtraTextLocaleTag = "";

        /// <summary>Seconds; -1 for the usual time.</summary>
        public float CustomDisappearTime = -1;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ShowInGamePrompt] = ShowInGamePrompt;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The game that waits for them is gone with the scene.
        waiting.Clear();
        TogglePromptOff();
    }

    /// <summary>A tap anywhere goes on at once.</summary>
    public void OnClick(PointerEvent pointer) => OnPromptDone();

    /// <summary>Anywhere in the window, also beside the page.</summary>
    protected override bool Contains(Vector2 local) => local.Y >= 0 && local.Y <= Height;

    private void ShowInGamePrompt(EventData? data)
    {
        waiting.Enqueue((InGamePromptData)data!);
        ShowNext();
    }

    private void ShowNext()
    {
        if (_currPromptData != null || !waiting.TryDequeue(out var prompt))
            return;
        _currPromptData = prompt;
        CatchesPointer = true;
        _promptText.SetLocaleText(prompt.PromptLocaleTag);
        _extraText.SetLocaleText(prompt.ExtraTextLocaleTag);
        _promptGo.Active = prompt.PromptLocaleTag != "";
        _extraText.Active = prompt.ExtraTextLocaleTag != "";
        _promptArrowGo.Active = prompt.ShowArrow;
        texts.Active = true;
        Stand(prompt);
        if (prompt.ShowGuideHand)
            EventManager.I.TriggerEvent(EventType.ShowFTUE, new EventDataGuide
            {
                tutorialType = TutorialType.InGamePrompt,
                startPosition = prompt.GuideHandPos,
                endPosition = prompt.GuideHandPos,
                tapCount = HandTaps,
                handFtueAnimType = HandFtueAnimType.newAnim,
            });
        After(prompt.CustomDisappearTime == -1 ? _promptDisappearTime : prompt.CustomDisappearTime, OnPromptDone, nameof(OnPromptDone));
    }

    void IFurniture.TakePlace(DeskPlan? plan)
    {
        desk = plan;
        _promptGo.MaxWidth = plan == null ? NarrowWidth : DeskWidth;
        _promptText.Style = plan == null ? Styles.Tip : Styles.Tip with { Size = 22, LineHeight = 30, Weight = 700 };
        if (_currPromptData is not { } prompt)
            return;
        if (prompt.FindPlace?.Invoke() is { } place)
            prompt.PromptPos = place;
        Stand(prompt);
    }

    /// <summary>Over what it speaks of. On a large board the words stand between the points, where they hide no checker, and point at it.</summary>
    private void Stand(InGamePromptData prompt)
    {
        var place = prompt.PromptPos;
        if (desk == null || place.X + desk.Width / 2 > desk.Column.Left && place.X + desk.Width / 2 < desk.Column.Right)
        {
            texts.Pivot = new Vector2(.5f, 0);
            texts.WorldPosition = new Vector2(desk == null ? 0 : place.X, place.Y + Gap + TailHeight);
            _promptArrowGo.Scale = Vector2.One;
            _promptArrowGo.WorldPosition = place + new Vector2(0, Gap + TailHeight / 2);
            return;
        }
        // Off the dice, and as near as that allows.
        var (from, to) = Board.RoomBetweenPoints;
        var (left, right) = (desk.Board.Left - desk.Width / 2 + from * desk.BoardScale, desk.Board.Left - desk.Width / 2 + to * desk.BoardScale);
        _promptGo.MaxWidth = Math.Min(DeskWidth, right - left);
        var half = texts.Size / 2;
        var x = place == Vector2.Zero ? (left + right) / 2 : Math.Clamp(place.X, left + half.X, Math.Max(left + half.X, right - half.X));
        texts.Pivot = new Vector2(.5f);
        texts.WorldPosition = new Vector2(x, 0);
        var way = place.Y > 0 ? 1 : -1;
        _promptArrowGo.Scale = new Vector2(1, -way);
        _promptArrowGo.WorldPosition = new Vector2(Math.Clamp(place.X, x - half.X + 2 * TailHeight, x + half.X - 2 * TailHeight), way * (half.Y + TailHeight / 2));
    }

    private void OnPromptDone()
    {
        if (_currPromptData is not { } prompt)
            return;
        TogglePromptOff();
        prompt.OnDone?.Invoke();
        ShowNext();
    }

    private void TogglePromptOff()
    {
        CancelCalls(nameof(OnPromptDone));
        _currPromptData = null;
        HideAll();
        EventManager.Instance?.TriggerEvent(EventType.HideFTUE);
    }

    private void HideAll()
    {
        CatchesPointer = false;
        texts.Active = _promptArrowGo.Active = false;
    }

    /// <summary>Leads from the bubble to what it speaks of.</summary>
    private sealed class Tail : Node
    {
        private const string Shape = "M0 -1H36L18 18Z";

        protected override float Bleed => 16;

        protected override void Draw(SKCanvas canvas)
        {
            // Often it points at an ivory checker. On its own bubble it throws no shadow.
            canvas.ClipRect(new SKRect(-Bleed, -1, Width + Bleed, Height + Bleed));
            canvas.Shape(Shape, Palette.Shadow, .8f, blur: 4);
            canvas.Shape(Shape, Palette.Ivory200);
        }
    }
}
