/*
 * Checks what profiles show and how a player changes his own. Some tests need only a stage; those
 * in which a profile is fetched or changed run through OnlineStage.PlayAsync against a server
 * started for the test, and let time pass with Live and LiveUntil until its answers are in.
 * OpenOwn, Write and Choose act as a player would, by clicks and keys. Look and Text check what is
 * then on screen, and fail if it is not there.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Friends;

/// <summary>Who the players are to themselves and to each other, on the server that comes with the program.</summary>
public sealed class ProfileTests : IDisposable
{
    /// <summary>
    /// Each test has its own instance and so its own folder, where both server and client may keep
    /// their data.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void AFaceAtTheTableTellsWhatAProfileTells()
    {
        var ben = new ProfileSheetData(new PlayerStat { name = "Ben", fbID = "network", profilePicUrl = "picture", gamesPlayed = 8, twoGamesWon = 2, privateGamesWon = 4, showcaseDice = ["3"] });
        // The rate is a percentage over both kinds of victory: (2 + 4) / 8 = 75.
        Assert.Equal(("Ben", "network", "picture", 75f, "3"), (ben.profileName, ben.fbid, ben.profilePicURL, ben.winRate, ben.showcaseDice.Single()));
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData("12", true)]
    public void AMemberOfTheNetworkCanGoBackToThePictureFromThere(string? member, bool isOffered)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new() { name = "Ada", fbid = member, avatarId = "faces/otto" });
        ModalManager.I.OpenModal(ModalNames.SelectAvatarModal);
        driver.Run(1);
        var modal = driver.Stage.Root.Find<SelectAvatarModal>()!;
        // The entry for the network's picture is named after the member's id, so without an id
        // there is nothing to find.
        Assert.Equal(isOffered, modal.Find<Pressable>("12") != null);
        if (!isOffered)
            return;
        driver.Click(modal.Find<Pressable>("12")!);
        driver.Run(.5);
        // The player wears faces/otto, so choosing the picture is a change and there is something
        // to confirm.
        Assert.True(modal.Find<Button>("Confirm")!.Active);
    }

    /// <summary>As at a game's end.</summary>
    [Theory]
    [InlineData("en", "1,688")]
    [InlineData("de", "1.688")]
    public void ARatingIsWrittenLikeAllNumbersOfTheLanguage(string language, string rating)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Set before sheet and badge are added, so both are written in this language from the
        // start.
        LocaleManager.I.UpdateCurrLang(language);
        driver.Add(driver.Stage.Catalog.Find<Sample>("profile/other")!());
        driver.Add(new RatingBadge()).Show(1688);
        driver.Run(1);
        // The sheet and the badge must agree: the number with its separator has to appear in both.
        Assert.Equal(2, driver.Stage.Root.FindAll<Label>().Count(label => label.Text == rating));
    }

    /// <summary>Four columns leave little room for long words.</summary>
    [Fact]
    public void ACareerIsReadToTheLastLetterInEveryLanguage()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        driver.Add(driver.Stage.Catalog.Find<Sample>("profile/other")!());
        // The sheet stays open while the languages change, so its texts must also be laid out anew
        // each time.
        foreach (var language in Enum.GetValues<Lang>())
        {
            LocaleManager.I.UpdateCurrLang(language.Code());
            driver.Run(.1);
            // Asks for the box of the last character shown. If there is none, the text was cut off
            // before its end.
            Assert.All(driver.Stage.Root.Find<ProfileBottomSheet>()!.Find<Grid>()!.FindAll<Locale>(), static label => Assert.NotEmpty(label.BoxesOf(label.ShownText.Length - 1, 1)));
        }
    }

    [Fact]
    public async Task WhatAPlayerChangesIsSeenByAllAndOutlivesTheServer()
    {
        // The game code is learned in the first visit and needed by Look in the later ones. The
        // list gathers what the servers log and must stay empty.
        var (gameCode, complaints) = ("", new List<string>());
        // Both servers get the same settings and thus the same data folder, which is how the
        // second can know what the first was told.
        var settings = new ServerSettings { DataFolder = folder.File("server"), Log = complaints.Add };
        await using (var server = await World.StartAsync(settings))
        {
            await OnlineStage.PlayAsync(server, folder.Path, driver =>
            {
                gameCode = UserManager.I.userData!.gameCode!;
                var sheet = OpenOwn(driver);
                // The spaces around it are to be dropped: afterwards the name is "Zoe7".
                Write(driver, sheet, "  Zoe7 ");
                Choose(driver, sheet.Find<AvatarButton>("Picture")!, () => driver.Stage.Root.Find<SelectAvatarModal>()!.Find<Pressable>("faces/kofi")!, "Confirm");
                Choose(driver, sheet.Find<Node>("Country")!, () =>
                {
                    var countries = driver.Stage.Root.Find<ChooseCountryModal>()!;
                    // Called for its check alone, since Text throws unless exactly one active
                    // label reads so.
                    Text(countries, "Worldwide"); // he has chosen none so far
                    return Text(countries, "Albania");
                }, null);
                Assert.Contains(sheet.FindAll<Label>(), static label => label.Text == "Albania");
                driver.Click(sheet.Find<IconButton>("Close")!);
                driver.Live(1);
                Assert.False(ModalManager.I.IsModalOpen());
                // The change must also reach the head-up display behind the sheet, not only the
                // sheet where it was made.
                var head = driver.Stage.Root.Find<Headup>()!;
                Assert.Equal("faces/kofi", head.Find<Avatar>()!.Face);
                Text(head, "Zoe7");
                // Waits for the outstanding answers. If the visit ended earlier, a change might
                // not have reached the server yet.
                driver.LiveUntil(Answers.AwaitAll());
            });
            await OnlineStage.PlayAsync(server, null, Look);
        }
        // The first server has been disposed of by now, so whatever the visitor sees here was read
        // from the data folder.
        await using (var server = await World.StartAsync(settings))
            await OnlineStage.PlayAsync(server, null, Look);
        // Checked after both servers are gone, so that complaints made while shutting down count
        // as well.
        Assert.Empty(complaints);

        // Another player.
        void Look(StageDriver driver)
        {
            ProfileManager.I.OpenProfile(null, gameCode, null, null);
            var sheet = driver.Stage.Root.Find<ProfileBottomSheet>()!;
            // Until the answer is in, the sheet shows its spinner, and name and face would be
            // compared too early.
            driver.LiveUntil(() => !sheet.Find<Spinner>("Waiting")!.Active);
            driver.Live(1);
            Assert.Equal(("Zoe7", "faces/kofi"), (sheet.Find<TextField>()!.Text, sheet.Find<Avatar>()!.Face));
            Text(sheet, "Albania");
            driver.Click(sheet.Find<TextField>()!);
            driver.Click(sheet.Find<AvatarButton>("Picture")!);
            driver.Click(sheet.Find<Node>("Country")!);
            // On somebody else's sheet the three clicks must have no effect: no chooser lies above
            // it and the name cannot be typed in.
            Assert.True(ModalManager.I.IsTopModal(sheet) && !sheet.Find<TextField>()!.IsFocused);
        }
    }

    [Fact]
    public Task ABadNameIsRefusedAndATypedOneCanBeTakenBack() => OnlineStage.PlayAsync(folder, new ServerSettings(), driver =>
    {
        var before = UserManager.I.userData!.name!;
        var sheet = OpenOwn(driver);
        // A blank name and one with a sign that is neither letter nor digit are refused, each with
        // its own message. The field then returns to the old name instead of keeping the refused
        // one.
        foreach (var (name, fault) in new[] { ("  ", "NAME_EMPTY"), ("Ann!", "CODE_ONLY_ALPHA_NUM") })
        {
            Write(driver, sheet, name);
            Text(driver.Stage.Root.Find<FloatMessageModal>()!, LocaleManager.I.GetLocaleString(fault));
            Assert.Equal((before, before), (UserManager.I.userData.name, sheet.Find<TextField>()!.Text));
            // Lets the message pass, so that the next round finds its own.
            driver.Live(3);
        }
        before = "Al B";
        // Spaces at the ends are cut and several in a row become one, hence "Al B".
        Write(driver, sheet, " Al  B ");
        // Escape ends only the typing: "Zoe" is dropped, the name stays "Al B" and the sheet
        // remains open on top.
        Write(driver, sheet, "Zoe", end: Key.Escape);
        Assert.Equal((before, before, true), (UserManager.I.userData.name, sheet.Find<TextField>()!.Text, ModalManager.I.IsTopModal(sheet)));
        var middle = StageDriver.MiddleOf(sheet.Find<ExperienceBar>()!);
        // Dragging the sheet by 200 along the vertical axis closes it.
        driver.Drag(middle, middle + new Vector2(0, 200));
        driver.Live(1);
        Assert.False(ModalManager.I.IsModalOpen());
    });

    /// <summary>In many scripts a letter has signs of its own around it.</summary>
    [Theory]
    [InlineData("রহিম")]
    [InlineData("চাঁদনী")]
    [InlineData("র\u200D্যাচেল")]
    [InlineData("ज़िंदा")]
    [InlineData("علی\u200Cرضا")]
    public Task APlayerWritesHisNameInTheLettersOfHisLanguage(string name) => OnlineStage.PlayAsync(folder, new ServerSettings(), driver =>
    {
        var sheet = OpenOwn(driver);
        Write(driver, sheet, name);
        Assert.Equal((name, name), (UserManager.I.userData!.name, sheet.Find<TextField>()!.Text));
    });

    [Fact]
    public Task AnAnswerAboutSomebodyElseDoesNotTakeTheSheetOver() => OnlineStage.PlayAsync(folder, new ServerSettings(), driver =>
    {
        ProfileManager.I.OpenProfile(null, "NOBODY", null, null);
        var sheet = driver.Stage.Root.Find<ProfileBottomSheet>()!;
        // Imitates an answer meant for another view while the sheet still waits for NOBODY. The
        // spinner must go on.
        ProfileManager.I.AddProfile(new Profile { gameCode = "OTHER", name = "Other" });
        EventManager.I.TriggerEvent(EventType.ProfileFetched, new ProfileFetchedEventData(null, "OTHER", ProfileError.None));
        Assert.True(sheet.Find<Spinner>("Waiting")!.Active);
        driver.LiveUntil(() => !sheet.Find<Spinner>("Waiting")!.Active);
        // Only the server's own answer ends the waiting, and as no such player exists it brings
        // the message about a deleted profile.
        Text(sheet, LocaleManager.I.GetLocaleString("ERROR_FETCHING_DELETED_PROFILE"));
    });

    [Fact]
    public Task TheBakerOfTheCityCanOnlyBeChallenged() => OnlineStage.PlayAsync(folder, new ServerSettings(), driver =>
    {
        ProfileManager.I.OpenProfile(null, SendRezezErer.Baker, null, null);
        var sheet = driver.Stage.Root.Find<ProfileBottomSheet>()!;
        driver.LiveUntil(() => !sheet.Find<Spinner>("Waiting")!.Active);
        // The three buttons must exist in the sheet, but only the one for a challenge may be
        // active.
        Assert.Equal(["Challenge"], new[] { "Buddy", "Challenge", "Block" }.Where(name => sheet.Find<Button>(name)!.IsActive));
    });

    [Fact]
    public Task AtTheTableATapOnAPlayerTellsWhoItIs() => OnlineStage.PlayAsync(folder, new ServerSettings { Seed = 1, Haste = 10, IsDevelopment = true, DiceScript = [1, 6] }, driver =>
    {
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.MatchMaking,
            isRemoteGame = true,
            roomCost = 250,
        }.Shorten(1, 7));
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "No game begins.");
        var game = GameManager.I.gameData!;
        // Includes the player himself, whose name at the table opens a sheet as well.
        foreach (var player in game.GetPlayers())
            Look(driver, ((GameBoard)GameManager.I.gameBoard!).GetPlayerHandler(player.index).playerName, player.name!);
        // A server may have kept its players' figures to itself until somebody asks.
        var opponent = game.GetOpponentPlayer()!;
        opponent.playerStat = null;
        Look(driver, ((GameBoard)GameManager.I.gameBoard!).GetPlayerHandler(opponent.index).playerName, opponent.name!);
        driver.Click(driver.Stage.Root.Find<IconButton>("Chat")!);
        driver.Live(1);
        // The conversation at the table has a picture of the opponent that must lead to the same
        // sheet.
        Look(driver, driver.Stage.Root.Find<AvatarButton>("Opponent")!, game.GetOpponentPlayer()!.name!);
        var end = driver.PlayToTheEnd();
        driver.Skip();
        driver.Live(2);
        // Pairs by position: the player himself is expected first at the game's end, then his
        // opponent.
        foreach (var (profile, player) in end.FindAll<GameEndPlayerProfile>().Zip([game.GetSelfPlayer()!, game.GetOpponentPlayer()!]))
            Look(driver, profile.ProfileHolder, player.name!);
    });

    /// <summary>
    /// One full round: tap, wait for the sheet, compare the name, close. It ends with no modal
    /// open, so calls can follow one another. The tap is repeated until it succeeds, as the node
    /// may not be within reach yet.
    /// </summary>
    private static void Look(StageDriver driver, Node tapped, string name)
    {
        driver.LiveUntil(() => driver.TryClick(tapped), $"{name} cannot be tapped.");
        driver.LiveUntil(() => driver.Stage.Root.Find<ProfileBottomSheet>() is { IsActive: true }, $"{name}'s profile does not open.");
        driver.Live(1);
        var sheet = driver.Stage.Root.Find<ProfileBottomSheet>()!;
        Assert.Equal(name, sheet.Find<TextField>()!.Text);
        driver.Click(sheet.Find<IconButton>("Close")!);
        driver.Live(1);
        Assert.False(ModalManager.I.IsModalOpen());
    }

    private static ProfileBottomSheet OpenOwn(StageDriver driver)
    {
        driver.Click(driver.Stage.Root.Find<Headup>()!.Find<Pressable>("Profile")!);
        driver.Live(1);
        return driver.Stage.Root.Find<ProfileBottomSheet>()!;
    }

    /// <summary>
    /// Selects all before typing, so the new name replaces the old instead of being added to it.
    /// Enter hands it in; with Escape as end it is given up.
    /// </summary>
    private static void Write(StageDriver driver, ProfileBottomSheet sheet, string name, Key end = Key.Enter)
    {
        driver.Click(sheet.Find<TextField>()!);
        driver.Press(Key.A, KeyModifiers.Control);
        driver.Type(name);
        driver.Press(end);
        driver.Live(.5);
    }

    /// <summary>
    /// The choice is a function because its node exists only after the opener was clicked. The
    /// chosen entry is then confirmed by the last active button of the given name, or by the last
    /// active one of any name if confirm is null.
    /// </summary>
    private static void Choose(StageDriver driver, Node opener, Func<Node> choice, string? confirm)
    {
        driver.Click(opener);
        driver.Live(1);
        driver.Click(choice());
        driver.Live(.2);
        driver.Click(driver.Stage.Root.FindAll<Button>().Last(button => button.IsActive && (confirm == null || button.Name == confirm)));
        driver.Live(1);
    }

    /// <summary>
    /// Single throws for none as well as for several, so a bare call already checks that the text
    /// is shown exactly once.
    /// </summary>
    private static Label Text(Node where, string text) => where.FindAll<Label>().Single(label => label.IsActive && label.Text == text);
}
