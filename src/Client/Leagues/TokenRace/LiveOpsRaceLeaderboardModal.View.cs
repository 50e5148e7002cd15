/*
 * Lays out the leaderboard page and switches it between standings and outcome. Build runs once and
 * wires the buttons, Clear puts the page back to its opening state, UpdateLeaderboard fills the
 * rows from a sorted list, and ShowOutcome stages the shout and hands its sequence to ShowResult,
 * which adds what follows. The two large buttons share one spot: Clear shows the play button, and
 * a loss puts the go-on button there instead.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

public sealed partial class LiveOpsRaceLeaderboardModal
{
    private const float ShoutSeconds = .5f, AppearSeconds = .3f, ShoutScale = 1.5f;

    private static readonly TextStyle lost = Styles.Title.OnPicture() with { Size = Styles.Display.Size, LineHeight = Styles.Display.LineHeight };

    private readonly ListPanel scrollItems = new() { Left = 24, Right = 24 };
    private readonly RacePrizes prizes = new();
    private readonly Button playButton = new("PLAY_AND_COLLECT") { Format = ButtonSize.Large, Glows = true, Left = 32, Right = 32 };
    private readonly Button goOnButton = new("CONTINUE") { Format = ButtonSize.Large, Left = 32, Right = 32 };
    private readonly ConfettiRain confetti = new() { Inset = 0, Active = false };
    private readonly Locale raceLostText = new() { Align = Align.Center, Left = 24, Right = 24, MaxLines = 1, Shrinks = true, Active = false };

    protected override void Build()
    {
        base.Build();
        playButton.Clicked += OnClickPlay;
        goOnButton.Clicked += () => GoOn(RaceOpeners.OpenNext);
        container.Children.Add(
        [
            scrollItems.At(PanelTop, RaceScenery.Share),
            prizes.At(872, .6f),
            playButton.At(ButtonTop, ButtonShare),
            goOnButton.At(ButtonTop, ButtonShare),
            confetti,
            raceLostText.At(210, RaceScenery.Share),
            new HotKey(Key.Enter, Key.Space) { Buttons = { playButton, goOnButton } },
        ]);
    }

    private void Clear()
    {
        // Takes back what ShowOutcome and a claim have changed, so that a page opened again does
        // not start with the last result.
        raceLostText.Active = goOnButton.Active = confetti.Active = playButton.Waits = false;
        playButton.Active = playButton.Interactable = true;
    }

    private void UpdateLeaderboard(IReadOnlyList<LiveOpsRaceUserInfo> racers)
    {
        // Rows are added but not removed. When five rows meet four racers, the fifth is only
        // hidden below, and serves again once the list grows.
        while (scrollItems.Children.Count < racers.Count)
            scrollItems.Children.Add(new LiveOpsRaceScrollItem());
        foreach (var (place, row) in scrollItems.Children.OfType<LiveOpsRaceScrollItem>().Index())
        {
            row.Active = place < racers.Count;
            // The place is the index plus one, so the list must come sorted, and racers with equal
            // scores still get different places.
            if (row.Active)
                row.Initialize(racers[place], place + 1, Theme.Token);
        }
    }

    /// <summary>Says it over the toys. After a loss the table can be read until the player goes on.</summary>
    private Sequence ShowOutcome(bool hasWon)
    {
        // After a win the play button stays in sight but takes no press, since the page moves on
        // by itself.
        playButton.Waits = playButton.Interactable = false;
        raceLostText.SetLocaleText(hasWon ? "RACE_WON" : "RACE_LOST");
        raceLostText.Style = hasWon ? Styles.Display : lost;
        raceLostText.Active = true;
        raceLostText.Alpha = 0;
        raceLostText.Scale = new(ShoutScale);
        AudioManager.I.PlayEffect(hasWon ? AudioClipNames.cardFound : AudioClipNames.tooltipAppear);
        (confetti.Active, playButton.Active) = (hasWon, hasWon);
        if (hasWon)
            confetti.Restart();
        // The fade runs beside the scaling, so the shout takes .5 s in all, and whatever the
        // caller appends starts after that.
        return new Sequence().Append(raceLostText.ScaleTo(1, ShoutSeconds).With(Eases.Spring)).Join(raceLostText.FadeTo(1, AppearSeconds));
    }
}
