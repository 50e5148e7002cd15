/*
 * Lays out the onboarding screen and supplies the visual steps that the Enter routine calls. The
 * constructor builds the tree and wires the play button, while OnCreate fills the footer from the
 * stage's catalog and fits the card above it. Enter then uses ShowProgress and Setup for the
 * content, Appear to bring the card in, ShowShare to move the bar, and ShowFarewell after the last
 * game.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

public sealed partial class OnboardingMainUI
{
    private readonly Locale headerText = new() { Style = (Styles.Title with { Size = 40, LineHeight = 46 }).OnPicture(), Align = Align.Center, Shrinks = true };
    private readonly Locale subHeaderText = new() { Style = Styles.Body with { Color = Palette.Ivory100 }, Align = Align.Center, Balances = true };
    private readonly Label betCoinValue = new() { Style = Styles.Title with { Color = Palette.Brass300 } };
    private readonly Bar progressSlider = new() { Grow = 1 };
    private readonly Label progressText = new() { Style = Styles.Number };
    private readonly Button playButton = new("PLAY") { Name = "Play", Format = ButtonSize.Large, Glows = true };
    private readonly BottomMenu footer = new();
    /// <summary>
    /// Starts transparent, so its content can be set before Appear fades it in. Its lower edge is
    /// set in OnCreate, when the footer is known.
    /// </summary>
    private readonly Node center = new() { Left = 24, Right = 24, Top = 140, Alpha = 0 };

    private readonly Node farewell = new DialogFrame
    {
        Picture = "trophy",
        Shines = true,
        Active = false,
        Children =
        {
            new Locale("ONBOARDING_DONE") { Style = Styles.Title, Align = Align.Center },
            new Locale("ONBOARDING_DONE_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
        },
    };

    /// <param name="finished">Shows the whole lobby.</param>
    public OnboardingMainUI(Action finished)
    {
        Inset = 0;
        onOnboardingFinished = finished;
        playButton.Clicked += OnClickPlay;
        Children.Add(new Headup { LeadsToStore = false, Left = 24, Right = 24, Top = 20 });
        center.Children.Add(MakeCard());
        center.Children.Add(new Row
        {
            Left = 0,
            Right = 0,
            Bottom = 0,
            Height = 76,
            Padding = (24, 0),
            Gap = 18,
            Surface = new PanelSurface(),
            Children = { new Locale("ONBOARDING_PROGRESS") { Style = Styles.Label }, progressSlider, progressText },
        });
        Children.Add(center);
        Children.Add(farewell);
        Children.Add(footer);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        footer.Show(Stage.Catalog.All<LobbyPage>().Select(static entry => entry.Value));
        footer.Choose(PageType.HomePage);
        // Read after Show has filled the footer. An active footer of height 100 would give 132; an
        // inactive one takes no room and leaves 32.
        center.Bottom = 32 + (footer.Active ? footer.Height : 0);
    }

    /// <summary>
    /// Leaves 96 free at the bottom: 76 for the progress row and a gap of 20, so a new row height
    /// has to be changed here too. It places the nodes held in the fields, not copies, and is
    /// therefore meant for a single call.
    /// </summary>
    private Node MakeCard() => new()
    {
        Left = 0,
        Right = 0,
        Top = 0,
        Bottom = 76 + 20,
        Surface = new BrassSurface(ArenaPicture.Radius),
        Children =
        {
            new ArenaPicture("Harbour") { Left = ArenaPicture.Frame, Right = ArenaPicture.Frame, Top = ArenaPicture.Frame, Bottom = 240 },
            new Column
            {
                Left = 28,
                Right = 28,
                Bottom = 28,
                Gap = 14,
                Align = Align.Stretch,
                Children =
                {
                    headerText,
                    subHeaderText,
                    new Row { Gap = 10, Justify = Align.Center, Children = { new Locale("PRIZE") { Style = Styles.Label }, new Sprite("coin") { Size = new Vector2(40) }, betCoinValue } },
                    playButton,
                },
            },
        },
    };

    private void Setup(OnboardingGameMetaInfo? info)
    {
        // Without info the texts stay as they are.
        if (info == null)
            return;
        headerText.SetLocaleText(info.Header ?? "");
        subHeaderText.SetLocaleText(info.SubHeader ?? "");
        betCoinValue.Text = NumberFormatter.ToSimpleK(info.BetAmount);
    }

    /// <summary>
    /// Sets the bar and the text together. While the bar slides only ShowShare is called, so the
    /// text keeps the old count until the bar has arrived.
    /// </summary>
    private void ShowProgress(int played, int all)
    {
        ShowShare(played, all);
        progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{played} / {all}");
    }

    /// <summary>
    /// Played is a float so that the tween can pass values between whole games, and so that 1 of 3
    /// gives .33 and not 0 by whole division. A total of zero gives an empty bar.
    /// </summary>
    private void ShowShare(float played, int all) => progressSlider.Value = all > 0 ? played / all : 0;

    /// <summary>
    /// Takes half of AppearTime, .4 s, while Enter waits the full .8 s, so the card rests for .4 s
    /// before the bar moves.
    /// </summary>
    private void Appear()
    {
        center.Scale = new Vector2(.94f);
        center.ScaleTo(1, AppearTime / 2).With(Eases.OutBack);
        center.FadeTo(1, AppearTime / 2);
    }

    /// <summary>
    /// The card only fades and stays in the tree, but its button starts no game, because Enter ends
    /// on this path before it allows the click.
    /// </summary>
    private void ShowFarewell()
    {
        center.FadeTo(0, AppearTime / 2);
        farewell.ScaleUpAndActivate(AppearTime / 2);
    }
}
