using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// A quiet look at one of the game's places. It lies over everything, outlives a change of the screen, and always ends: after a few seconds it
/// says what it has paid, and lets the player go.
/// </summary>
internal sealed class HouseAd(AdPrize? prize) : Node
{
    private const double SecondsUntilEarlyEnd = 1.5, SecondsToRead = 2;

    private readonly Bar progress = new() { Left = 120, Right = 120 };
    private readonly Label secondsLeft = new() { Style = Styles.Number, Left = 0, Right = 0, Align = Align.Center };
    private readonly Column result = new() { Left = 40, Right = 40, Gap = 14, Align = Align.Center, Active = false };
    private readonly Button closeBtn = new("OKAY") { Name = "CloseAd", Left = 32, Right = 32, Format = ButtonSize.Large, Active = false };
    private double begun;

    public required Action Earned { get; init; }
    public required Action Closed { get; init; }

    /// <summary>It is gone before it has paid.</summary>
    public bool EndsEarly { get; init; }

    protected override void Build()
    {
        var (name, room) = HousePlaces.Pick(Stage.Current.Random);
        Inset = 0;
        Layer = 100;
        CatchesPointer = true;
        Surface = room;
        if (prize != null)
            result.Children.Add([new Sprite(prize.Picture) { Size = new Vector2(120, 86) }, new Locale("AD_EARNED") { Style = Styles.Body, Align = Align.Center }, new Label(prize.Text) { Style = Styles.Heading, Align = Align.Center }]);
        Children.Add(
        [
            new Column
            {
                Left = 24,
                Right = 24,
                Gap = 6,
                Align = Align.Center,
                Children = { new Locale("AD_BREAK") { Style = Styles.Body.OnPicture() }, new Locale(name) { Style = (Styles.Title with { Size = 44, LineHeight = 50 }).OnPicture() } },
            }.At(590, .4f),
            progress.At(780, .7f), secondsLeft.At(812, .7f), result.At(730, .7f), closeBtn.At(960, .8f),
        ]);
        closeBtn.Clicked += Close;
    }

    protected override void OnStart()
    {
        base.OnStart();
        begun = Stage.RealTime;
        Stage.Input.SetFocus(null);
        Alpha = 0;
        this.FadeTo(1, .24f);
        if (EndsEarly)
            AfterReal(SecondsUntilEarlyEnd, Close);
        else
            AfterReal(HouseAds.Seconds, PayOut);
    }

    protected override void Update()
    {
        base.Update();
        ComeFirstForBackKey();
        var passed = Stage.RealTime - begun;
        if (closeBtn.Active)
        {
            // A rematch has begun below, and somebody waits for the player.
            if (GameManager.I.IsGameOn && passed > HouseAds.Seconds + SecondsToRead)
                Close();
            return;
        }
        progress.Value = (float)(passed / HouseAds.Seconds);
        secondsLeft.Text = $"{Math.Ceiling(Math.Max(0, HouseAds.Seconds - passed))}";
    }

    protected override void OnDestroy()
    {
        Stage.Input.BackHandlers.Remove(OnBackKey);
        base.OnDestroy();
    }

    private void PayOut()
    {
        Earned();
        // There is nothing to read, and the player may be waiting.
        if (prize == null)
        {
            Close();
            return;
        }
        progress.Active = secondsLeft.Active = false;
        result.Active = closeBtn.Active = true;
        result.ScaleUpAndActivate(.25f);
    }

    /// <summary>Escape is not for what lies below. Something may have opened there meanwhile.</summary>
    private void ComeFirstForBackKey()
    {
        var handlers = Stage.Input.BackHandlers;
        if (handlers.Count > 0 && handlers[^1] == OnBackKey)
            return;
        handlers.Remove(OnBackKey);
        handlers.Add(OnBackKey);
    }

    private bool OnBackKey()
    {
        if (closeBtn.Active)
            Close();
        return true;
    }

    private void Close()
    {
        if (!IsAlive)
            return;
        Destroy();
        Closed();
    }
}
