/*
 * Builds the first screen's node tree: the mark and name, and beneath them three alternatives,
 * which are the ways to sign in, the offline notice and the loading bar. Build has to run before
 * OnStart, because ToggleLoadingNode and ShowMark work on the nodes it stores in fields. After
 * that the scene's other methods switch these nodes on and off, change their texts and fill the
 * bar.
 */
using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

public sealed partial class LoadingScene
{
    /// <summary>
    /// OnStart also waits EntrySeconds before it draws the game scene ahead. RoomForOneMore is a
    /// second button's height and the column's gap, 64 + 14; change it with them.
    /// </summary>
    private const float EntrySeconds = .6f, RoomForOneMore = 78;
    /// <summary>
    /// Foot counts active ways only. With both sign-in buttons active the login column has five,
    /// two too many, and starts at 846 - 2 * 78 = 690.
    /// </summary>
    private const int MostWays = 3;   // below the name

    private static readonly TextStyle wordmark = Styles.Display with { Size = 74, LineHeight = 84, Cut = FontCut.Condensed, Spacing = 5 };

    private readonly Bar progressBar = new();
    private readonly Label progressText = new() { Style = Styles.Small };
    /// <summary>
    /// TellOfWaiting puts the server's name in here, which may be long, so the text must fit on one
    /// line beside the percentage.
    /// </summary>
    private readonly Locale progressCaption = new("SETTING_TABLE") { Style = Styles.Small, MaxLines = 1, Shrinks = true, Ellipsis = true, GivesWay = true };
    private Sprite mark = null!;
    private Label name = null!;
    private readonly IconButton settings = new(Icons.Cog, ModalManager.I.OpenSettingsModal) { Name = "Settings", Top = 24, End = 24, Active = false };
    private Locale offlineReason = null!;
    private Button play = null!;
    /// <summary>
    /// Each call of ToggleLoadingNode leaves exactly one of the three active.
    /// </summary>
    private Node loginNode = null!, offlineNode = null!, loadingNode = null!;

    protected override void Build()
    {
        base.Build();
        Surface = new HarbourTable();
        Children.Add(new SeasonalPlace());
        Children.Add((mark = new Sprite("mark") { Size = new Vector2(236) }).At(56, .25f));
        Children.Add((name = new Label("RUZIZEZARE") { Style = wordmark }).At(308, .3f));
        if (!IsBack)
            (mark.Scale, name.Alpha) = (new Vector2(.9f), 0); // they come in, and are seen before they do
        // The caption of play is only a first value: ToggleLoadingNode sets it anew by whether the
        // player is known.
        Children.Add(loginNode = Foot(
            play = new Button("PLAY_AS_GUEST", OnPlayBtnClicked) { Name = "Play", Format = ButtonSize.Large, Icon = Icons.Account, Glows = true },
            new Button("LOGIN_WITH_FB", OnFacebookBtnClicked) { Name = "Account", Kind = ButtonKind.Second, Height = 64, Icon = Icons.AccountMultiple, Active = FacebookLoginBtn.IsUseful },
            new Button("SIGN_IN_APPLE", OnAppleBtnClicked) { Name = "Apple", Kind = ButtonKind.Second, Height = 64, Icon = Icons.Account, Active = AppleLoginManager.IsSupported },
            new Button("PLAY_OFFLINE", PlayOffline) { Name = "PlayOffline", Kind = ButtonKind.Second, Height = 64, Icon = Icons.DiceMultiple },
            Rules()));
        // The reason counts as a way too, which makes three, so this column stays at 846.
        Children.Add(offlineNode = Foot(
            offlineReason = new Locale("NO_INTERNET_CHECK") { Style = Styles.Body, Align = Align.Center },
            new Button("PLAY_OFFLINE", OnStartOffline) { Name = "PlayOffline", Format = ButtonSize.Large, Icon = Icons.DiceMultiple, Glows = true },
            Rules()));
        // It is there from the first picture on: nearly all players go on without a click, and the settings are not read yet.
        Children.Add(loadingNode = new Column
        {
            Left = 72,
            Right = 72,
            Gap = 8,
            Align = Align.Stretch,
            Children =
            {
                progressBar,
                new Row { Justify = Align.SpaceBetween, Children = { progressCaption, progressText } },
            },
        }.At(1052, .95f));
        Children.Add(settings);
        Children.Add(new LoginBackHandler());
        foreach (var extra in ScreenExtras.MakeAll(Stage.Catalog))
            Children.Add(extra);
    }

    /// <summary>The ways stand on the screen's foot, however many there are.</summary>
    private static Column Foot(params Node[] ways) => new Column
    {
        Left = 72,
        Right = 72,
        Gap = 14,
        Align = Align.Stretch,
        Active = false,
        Children = { ways },
    }.At(846 - RoomForOneMore * Math.Max(0, ways.Count(static way => way.Active) - MostWays), .85f);

    /// <summary>
    /// Made anew for each column, so both have their own.
    /// </summary>
    private static Button Rules() => new("GAME_RULES", ModalManager.I.OpenRulesModal) { Name = "Rules", Kind = ButtonKind.Quiet, Height = 56, Icon = Icons.BookOpenVariant };

    /// <summary>
    /// Ends what Build began at scale .9 and alpha 0. OnStart calls it before Load sets hideSplash,
    /// which turns IsBack true.
    /// </summary>
    private void ShowMark()
    {
        mark.ScaleTo(1, EntrySeconds).With(Eases.Spring);
        name.FadeTo(1, EntrySeconds);
    }
}
