/*
 * Fills the lobby with made-up features and checks where they stand, what they count and what they
 * say. Add creates a Kite and registers a lobby thing and a feature whose delegates read it, so a
 * test can change its fields later on. The calls of Add have to come before OpenLobby, which turns
 * the collected levels into configurations and loads the home scene. Shelf then gives the visible
 * names from left to right. Depending on the place, a changed Kite shows after an event, after a
 * new Initialize or as time runs.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>Where things stand in the lobby. Each is a made-up feature that says all about itself in one place.</summary>
public sealed class ShelfTests : IDisposable
{
    /// <summary>
    /// First is the number of the first made-up feature; the following ones count on from it. Times
    /// are given in seconds, hence the hour.
    /// </summary>
    private const int First = 200, Hour = 3600;

    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));
    /// <summary>
    /// Maps the number of a feature to the level that opens it. Its size also gives the next free
    /// number.
    /// </summary>
    private readonly Dictionary<int, int> levels = [];

    public ShelfTests()
    {
        // The player has nothing else.
        UserManager.I.userData = new UserData(new UserPayload { xp = 150 });
        // Switches off what the program itself registers, so that the shelf holds the kites of the
        // test, apart from what everybody has.
        FeatureManager.I.SetFeaturesSwitch(FeatureManager.I.Registered.ToDictionary(static feature => (int)feature, static _ => false));
    }

    public void Dispose() => driver.Dispose();

    /// <summary>As a change of the window's size asks for: on a thread without a stage.</summary>
    [Fact]
    public void TheBoardUnderTheThingsCanBeDrawnBesideTheScreen()
    {
        // The surface is fetched here, on the thread that has the stage, and only its drawing
        // moves to the other one.
        var surface = driver.Add(new ShelfBoard()).Surface!;
        using var pixels = new SKBitmap(640, 60);
        var drawing = Task.Run(() =>
        {
            using var canvas = new SKCanvas(pixels);
            surface.Draw(canvas, new SKRect(0, 0, 640, 60));
        });
        // Waiting on the task itself could run it on this very thread, which has a stage, and the
        // test would prove nothing. Spinning leaves it to another one.
        SpinWait.SpinUntil(() => drawing.IsCompleted);
        Assert.True(drawing.IsCompletedSuccessfully, $"{drawing.Exception}");
        // The bitmap begins empty, so a colour at this point shows that the board was really
        // painted.
        Assert.NotEqual(SKColor.Empty, pixels.GetPixel(320, 20));
    }

    private sealed class Kite(string name)
    {
        public string Name => name;
        /// <summary>
        /// Waits is how many things wait for the player, Left the seconds until the end, and Rest
        /// the seconds until the start. Left counts while Runs is true, Rest while it is false.
        /// </summary>
        public int Waits, Left, Rest;
        public bool Runs = true;
    }

    private Kite Add(string name, int waits = 0, int left = 0, int level = 1, CabinetRow row = CabinetRow.Events)
    {
        // The first kite gets 200, the next 201. The number is taken before the entry in levels is
        // made, since that entry raises the count.
        var (kite, feature) = (new Kite(name) { Waits = waits, Left = left }, (FeatureType)(First + levels.Count));
        levels[(int)feature] = level;
        // The number serves as the place too, so things stand in the order in which they were
        // added. The event under Changes is the one to trigger after a field was changed.
        // MakesSense keeps the introduction from starting by itself.
        driver.Stage.Catalog.LobbyThing(name, new(row, (int)feature)
        {
            Feature = feature,
            Waits = () => kite.Waits,
            Changes = [EventType.RRDataUpdated],
            Card = new("Garden") { Progress = static () => new(5, 9) },
            Introduction = new(1, "kites-seen", "GOT_IT", TutorialType.None) { MakesSense = static () => false },
        });
        // The status is worked out at each question and not kept, so a changed Runs, Left or Rest
        // counts from the next question on.
        FeatureManager.I.RegisterFeature(new FeatureInfo
        {
            FeatureType = feature,
            EventType = (FeatureEventType)feature,
            AssetsRef = new() { TitleLocaleTag = name, FeatureSprite = "coin" },
            GetFeatureEventStatusCustomProvider = () => kite.Runs ? new(FeatureEventStatus.Active, kite.Left) : new(FeatureEventStatus.Inactive, timeToStartInSeconds: kite.Rest),
        });
        return kite;
    }

    private void OpenLobby()
    {
        // These run against the numbers: 800 for feature 200, 799 for 201. The events page and the
        // carousel both get them.
        var places = levels.Keys.ToDictionary(static feature => feature, static feature => 1000 - feature);
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = levels });
        ConfigManager.I.UpdateConfig(new VisibilityConfig { FeatureVisibility = levels.Keys.ToDictionary(static feature => feature, static _ => true) });
        ConfigManager.I.UpdateConfig(new PriorityConfig
        {
            eventsTabPriorityData = new() { eventTypePriorityByStatus = new() { [1] = places, [2] = places, [3] = places } },
            eventsCarouselPriority = places,
        });
        // The lobby is built from the configurations above, so they have to be in place before the
        // scene is loaded.
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
    }

    /// <summary>From its start to its end, without what everybody has.</summary>
    private IEnumerable<string?> Shelf => driver.Stage.Root.Find<LobbyShelf>()!.FindAll<ShelfThing>().Where(static thing => thing.IsActive)
        .Select(static thing => (Node)thing.FindParent<BaseFeatureButton>()! ?? thing).OrderBy(static thing => thing.WorldPosition.X).Select(static thing => thing.Name).Where(static name => name != "today");

    [Fact]
    public void WhateverAThingHasToSayItKeepsItsPlace()
    {
        Add("open");
        Add("evening", left: 9 * Hour);
        Add("next", level: 3);
        Add("noon", left: 2 * Hour);
        Add("later", level: 4);
        Add("week", left: 90 * Hour);
        Add("gift", waits: 1, left: 5 * Hour);
        OpenLobby();
        // The player is at level 2, so "next" with level 3 is one step away and keeps its place,
        // while "later" with level 4 is missing below.
        Assert.Equal(2, UserManager.I.GetCurrentLevel());
        // The order is that of the calls to Add, although "gift" waits for the player and "noon"
        // ends long before "evening".
        Assert.Equal(["open", "evening", "next", "noon", "week", "gift"], Shelf);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void NothingMovesWhileThePlayerLooks()
    {
        var kites = Enumerable.Range(0, 9).Select(i => Add($"kite {i}", left: 50 * Hour)).ToArray();
        OpenLobby();
        // "Today" has one of the seven places, and the last one leads to the others.
        string?[] before = ["kite 0", "kite 1", "kite 2", "kite 3", "kite 4", "All"];
        Assert.Equal(before, Shelf);
        // Kite 4 stands on the shelf and kite 8 behind "All", so the same change has to show in
        // two different places.
        kites[4].Waits = kites[8].Waits = 2;
        kites[1].Runs = false;
        kites[2].Left = Hour;
        EventManager.I.TriggerEvent(EventType.RRDataUpdated);
        driver.Run(1);
        Assert.Equal(before, Shelf);
        // Kite 4 shows its own 2. "All" shows 1, since it counts the hidden things that wait and
        // not how much waits in them.
        Assert.Equal((2, 1), (Count("kite 4"), Count("All")));
        Assert.Equal("EVENT_IS_OVER", Ask("kite 1"));
        // With a time until the next start the kite is no longer over but resting, and its answer
        // has to change while it stays in its place.
        kites[1].Rest = 50 * Hour;
        EventManager.I.TriggerEvent(EventType.RRDataUpdated);
        Assert.Equal("EVENT_IS_INACTIVE", Ask("kite 1"));

        // Stands for a new visit, on which the shelf may be arranged again. Kite 1 does not run
        // and leaves; 2 ends within the hour, 4 and 8 wait, and 0 and 3 fill what is left.
        driver.Stage.Root.Find<HomePage>()!.Initialize();
        // What waits or ends today finds room before the others.
        Assert.Equal(["kite 0", "kite 2", "kite 3", "kite 4", "kite 8", "All"], Shelf);

        string Ask(string name)
        {
            driver.ClickThing(name);
            driver.Run(.5);
            var answer = driver.Stage.Root.Find<FloatMessageModal>()!.Find<Label>()!.Text;
            // Turns the shown text back into its key, so the test does not depend on the words.
            // Single fails if the message is neither of the two.
            return new[] { "EVENT_IS_OVER", "EVENT_IS_INACTIVE" }.Single(key => LocaleManager.I.GetLocaleString(key) == answer);
        }

        // "All" is itself a ShelfThing, while a feature has its thing inside a button of that
        // name, so both shapes have to be handled.
        int Count(string name) => driver.Stage.Root.Find<LobbyShelf>()!.FindAll<Node>().First(node => node.Name == name) is var place && place is ShelfThing all ? all.Count : place.Find<ShelfThing>()!.Count;
    }

    /// <summary>The last of them may end between two visits.</summary>
    [Fact]
    public void AWideShelfHoldsTheSameThingsWithAndWithoutEventsInItsMiddle()
    {
        // The space of 589 on both sides makes the shelf wide enough for eight kites. Twelve are
        // added, so "All" is still needed for the rest.
        driver.Stage.Resize(640, 1136, 1, side: 589);
        for (var i = 0; i < 12; i++)
            Add($"kite {i}");
        OpenLobby();
        var shelf = driver.Stage.Root.Find<LobbyShelf>()!;
        foreach (var hasEvents in new[] { true, false })
        {
            shelf.HasCenterpiece = hasEvents;
            driver.Run(.1);
            Assert.Equal([.. Enumerable.Range(0, 8).Select(static i => $"kite {i}"), "All"], Shelf);
        }
    }

    [Fact]
    public void TheNextLevelIsAsFarAwayAmongTheEventsAsAtTheHeadOfTheLobby()
    {
        Add("next", level: 3);
        OpenLobby();
        // The one label with a slash at the head holds the xp. The card on the events page writes
        // the same numbers with spaces and the unit, so the spaces are taken out before the
        // comparison.
        var atHead = driver.Stage.Root.Find<Headup>()!.FindAll<Label>().Select(static label => label.Text).Single(static text => text.Contains('/'));
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage);
        driver.Run(1);
        Assert.Contains(driver.Stage.Root.Find<EventsLayer>()!.FindAll<Label>(), label => label.Text.Replace(" ", "") == $"{atHead}XP");
    }

    /// <summary>Greek words are longer than English ones.</summary>
    [Fact]
    public void NamesKeepApartAlsoAfterTheLanguageHasChanged()
    {
        foreach (var name in new[] { "Ivory", "Pearl", "Lagoon", "Brass", "SAVE" })
            Add(name, left: 50 * Hour);
        OpenLobby();
        // The names were already laid out in the first language, so the change has to make the
        // shelf measure them again.
        LocaleManager.I.UpdateCurrLang("EL");
        driver.Run(.5);
        AssertNamesKeepApart(driver.Stage.Root.Find<LobbyShelf>()!);
    }

    /// <summary>The longest names of all that can stand there, side by side. Letters that the machine has to bring may be of any width.</summary>
    [Fact]
    public void NamesKeepApartInEveryLanguage()
    {
        var shelf = driver.Add(driver.Stage.Catalog.Find<Sample>("lobby/full")!());
        // Takes the titles of the real catalog, or the title of the feature where a thing has
        // none. A feature that is added later is thus tested without a change here.
        string[] names = [.. driver.Stage.Catalog.All<LobbyThing>().Select(static entry => entry.Value).OrderBy(static thing => (thing.Row, thing.Place))
            .Select(static thing => thing.Title ?? FeatureManager.I.GetFeatureTitle(thing.Feature)).Distinct()];
        foreach (var language in Enum.GetValues<Lang>())
        {
            LocaleManager.I.UpdateCurrLang(language.Code());
            // A language whose letters cannot be had on this machine is skipped, because its
            // widths would say nothing.
            if (!Fonts.Bring(LocaleManager.I.GetLocaleString("LANGUAGE")))
                continue;
            // The unlimited width measures a name on one line. The six longest are chosen anew for
            // each language, since another name may be the longest there.
            var longest = names.OrderByDescending(static name => new Label(LocaleManager.I.GetLocaleString(name)).Measure(float.PositiveInfinity).X).Take(6).ToHashSet();
            ShelfThing[] things = [.. names.Where(longest.Contains).Append("ALL").Select(static (name, i) => new ShelfThing { Title = name, Start = i * ShelfThing.PlaceWidth })];
            shelf.Children.Clear();
            shelf.Children.Add(things);
            // Gets all things together, because how a name is written depends on the room that its
            // neighbours leave.
            ShelfThing.Write(things);
            AssertNamesKeepApart(shelf);
        }
    }

    private static void AssertNamesKeepApart(Node shelf)
    {
        // Takes the first visible label with text of each thing and sorts by position, so that
        // each word is compared with the one that really stands next to it.
        var words = shelf.FindAll<ShelfThing>().Where(static thing => thing.IsActive)
            .Select(static thing => thing.FindAll<Locale>().First(static label => label.IsActive && label.Text != "")).OrderBy(static label => label.WorldPosition.X).ToArray();
        // Positions are the middles of the words. With middles 80 apart, words of 60 and 90 pass,
        // as 30 + 3 is less than 80 - 45; with 60 and 94 both sides are 33, and that fails.
        foreach (var (word, next) in words.Zip(words.Skip(1)))
            Assert.True(word.WorldPosition.X + Half(word) + 3 < next.WorldPosition.X - Half(next), $"{word.Text} runs into {next.Text}.");

        // Measures within the label's own width, so a name that is broken into lines counts with
        // the room it really takes.
        static float Half(Label word) => word.Measure(word.Width).X / 2;
    }

    /// <summary>Below a name stands the time that is left.</summary>
    [Fact]
    public void WhatHasNotBegunSaysWhenInItsTip()
    {
        Add("running", left: 50 * Hour);
        var next = Add("next");
        (next.Runs, next.Rest) = (false, 50 * Hour);
        OpenLobby();
        ModalManager.I.OpenModal(nameof(CabinetModal));
        driver.Run(1);
        // The running event has one visible clock below its name. The other has none, since its
        // time belongs to the start and stands in the tip.
        Assert.Equal((1, 0), (CountTimes("running"), CountTimes("next")));
        // 50 hours are two days and two hours.
        Assert.Equal("next · Next in 2d 2h", Find("next").Words!());

        ShelfThing Find(string name) => driver.Stage.Root.Find<CabinetModal>()!.FindAll<BaseFeatureButton>().Single(button => button.Name == name).Find<ShelfThing>()!;
        int CountTimes(string name) => Find(name).FindAll<CountDownTimer>().Count(static time => time.IsActive);
    }

    /// <summary>It would lie over what has opened.</summary>
    [Fact]
    public void AThingThatIsClickedExplainsItselfNoMore()
    {
        Add("kite", left: 50 * Hour);
        OpenLobby();
        var thing = driver.FindThing("kite")!;
        driver.Stage.Input.PointerMoved(thing.ToStage(new Vector2(40)));
        driver.Run(1);
        // The tip has to be seen first, or its absence after the click would prove nothing.
        Assert.True(thing.Find<Tip>()!.IsActive);
        driver.Click(thing);
        driver.Run(1);
        Assert.False(thing.Find<Tip>()!.IsActive);
    }

    [Fact]
    public void AnEventThatBeginsWhileThePlayerLooksJoinsThoseThatRun()
    {
        for (var i = 0; i < 12; i++)
            Add($"kite {i}", left: Hour);
        // The twelve kites make the page long enough to scroll, and the comet is not yet among
        // those that run.
        var comet = Add("comet", left: 5 * Hour);
        (comet.Runs, comet.Rest) = (false, 60);
        OpenLobby();
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage);
        driver.Run(1);
        var page = driver.Stage.Root.Find<EventsLayer>()!;
        var scroll = page.Find<ScrollArea>()!;
        scroll.Offset = 300;
        Assert.Null(Find().Find<Button>());
        // No event is triggered: the page has to notice the start by itself as time runs.
        comet.Runs = true;
        driver.Run(1);
        var card = Find();
        Assert.NotNull(card.Find<Button>());
        // The new order must not throw the player back to the top of the page.
        Assert.Equal(300, scroll.Offset);
        driver.Run(1);
        // Once the comet runs, its card stays the same node, so the page is not built anew again
        // and again.
        Assert.Same(card, Find());

        EventCard Find() => page.FindAll<EventCard>().Single(static card => card.Name == "comet");
    }

    /// <summary>Nobody edits a list for it, and its introduction finds it where it stands.</summary>
    [Fact]
    public void AFeatureAppearsEverywhereFromItsOwnFileAlone()
    {
        // Added first, so its number is First, which the event further down uses to ask for its
        // introduction.
        Add("album");
        for (var i = 0; i < 8; i++)
            Add($"kite {i}", waits: 1);
        OpenLobby();
        // The eight kites all have something waiting and the album has nothing, so they push it
        // off the shelf and behind "All".
        Assert.DoesNotContain("album", Shelf);
        driver.Click(driver.Stage.Root.Find<LobbyShelf>()!.Find<Node>("All")!);
        driver.Run(1);
        Assert.NotNull(driver.Stage.Root.Find<CabinetModal>()!.Find<BaseFeatureButton>("album"));
        driver.Press(Key.Escape);
        driver.Run(1);

        EventManager.I.TriggerEvent(EventType.ShowFtueOfType, First);
        driver.Run(2);
        Assert.True(FtueHandler.IsTutorialActive);
        // The introduction needs the thing in sight, so the album joins the shelf before "All",
        // and the five kites keep their places.
        Assert.Equal([.. Enumerable.Range(0, 5).Select(static i => $"kite {i}"), "album", "All"], Shelf);
        driver.Press(Key.Escape);
        driver.Run(1);

        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage);
        driver.Run(1);
        Assert.Contains(driver.Stage.Root.Find<EventsLayer>()!.FindAll<EventCard>(), static card => card.Name == "album");
        Assert.Empty(driver.Problems);
    }
}
