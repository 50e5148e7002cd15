using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Explains the first games while they are played: one thing at a time, at its place on the board. The game waits for the end of an
/// explanation, so every one that is asked for is shown, and its end is told once.
/// </summary>
public sealed class InGamePromptsHandler : BaseComponent, IClickable
{
    private const float _promptDisappearTime = 3, TailHeight = 18, Gap = 24;
    private const int HandTaps = 10;

    private readonly Queue<InGamePromptData> waiting = new();
    private readonly Locale _promptText = new() { Style = Styles.Tip, Align = Align.Center };
    private readonly Locale _extraText = new() { Style = Styles.Display with { Size = 44, LineHeight = 50 }, Align = Align.Center };
    private readonly Row _promptGo;
    private readonly Tail _promptArrowGo = new() { Size = new Vector2(2 * TailHeight, TailHeight) };
    private readonly Column texts;
    private InGamePromptData? _currPromptData;

    public InGamePromptsHandler()
    {
        Inset = 0;
        _promptGo = new Row { MaxWidth = 480, Padding = (24, 16), Surface = new TipSurface(), Children = { _promptText } };
        Children.Add(texts = new Column { Gap = 12, Pivot = new Vector2(.5f, 0), Children = { _extraText, _promptGo } });
        Children.Add(_promptArrowGo);
        HideAll();
    }

    /// <summary>What to explain, and where.</summary>
    public sealed class InGamePromptData : EventData
    {
        public Vector2 PromptPos;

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
        texts.WorldPosition = new Vector2(0, prompt.PromptPos.Y + Gap + TailHeight);
        _promptArrowGo.WorldPosition = prompt.PromptPos + new Vector2(0, Gap + TailHeight / 2);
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
