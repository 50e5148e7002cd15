/*
 * Fills the catalog with sample pages of the widgets, each under a name that begins with
 * "widgets/". AddTo hands over functions that build a page, so the nodes are made when such a
 * function is called and not while the names are registered. Whatever has to move or to point at
 * another node is wrapped in a Starter, a child that runs its action in OnStart, after the page
 * has been put together.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

internal sealed class WidgetSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sample("widgets/timers", Timers);
        catalog.Sample("widgets/number", Number);
        catalog.Sample("widgets/tabs", Tabs);
        catalog.Sample("widgets/tips", Tips);
        catalog.Sample("widgets/carousel", Carousel);
        // Seven is prime, so with two to six columns the last row stays partly filled, and its
        // alignment can be seen.
        catalog.Sample("widgets/grid", () => new CustomGridLayout { cellSize = new Vector2(150, 130), Children = { Enumerable.Range(0, 7).Select(_ => new Sprite("coin")) } });
        // The hole of 200 by 200 lies in the middle of the picture: 160 + 100 is half of 520, and
        // 95 + 100 is half of 390.
        catalog.Sample("widgets/mask", static () => new CustomUiMask { Size = new Vector2(520, 390), PictureName = "places/harbour", Mask = Pictures.Find("checker/ivory"), MaskBox = SKRect.Create(160, 95, 200, 200) });
        // The sprite reaches 125 from its middle and the text runs at 160, which leaves 35 between
        // the sides of the one and the circle of the other.
        catalog.Sample("widgets/round-text", static () => new Node
        {
            Size = new Vector2(420),
            Children = { new Sprite("checker/night") { Size = new Vector2(250) }, new CircularText { Style = Styles.Title, Radius = 160, Text = "Light all towers and win" } },
        });
        catalog.Sample("widgets/focus", Focus);
        catalog.Sample("widgets/credit", Credit);
        catalog.Sample("widgets/list", List);
        catalog.Sample("widgets/news", News);
    }

    private static Node Timers()
    {
        // The times differ in their largest unit: 3725 s is 1 h 2 min 5 s, 200000 s is 2 days 7 h
        // 33 min 20 s, 4000 s is 1 h 6 min 40 s, and 75 s is 1 min 15 s. The last two turn
        // autoFormat off and ask for two units.
        return new Column
        {
            Gap = 16,
            Children =
            {
                Timer(3725, new()),
                Timer(200000, new() { phrase = "ENDS_IN" }),
                Timer(4000, new() { phrase = "ACTIVE_FOR", autoFormat = false, unitCounts = 2 }),
                Timer(75, new() { phrase = "TASK_IN", autoFormat = false, shortestFormat = true, unitCounts = 2 }),
            },
        };

        static CountDownTimer Timer(double seconds, TimerParameters form)
        {
            var timer = new CountDownTimer { Style = Styles.Number, timerParameters = form };
            timer.StartTimer(seconds);
            return timer;
        }
    }

    private static Node Number()
    {
        var number = new NumberAnimator { Style = Styles.Number };
        // The count goes up only from the Starter; called here directly, it would begin before the
        // number is part of a page.
        return new Column { Children = { new Starter(() => number.UpdateNumber(1250, showAnimation: true)), number } };
    }

    private static Node Tabs()
    {
        var friends = new SlidingTabsHandler { Width = 560, Tabs = [new("Friends"), new("Requests"), new("Blocked")] };
        friends.SetCount(1, 2);
        // Selected in code and not by a tap, hence without the sound.
        friends.OnTabSelection(1, sound: false);
        var onOff = new SlidingTabsHandler { Width = 300, Tabs = [new("YES"), new("NO")] };
        onOff.OnTabSelection(0, sound: false);
        return new Column { Gap = 32, Children = { friends, onOff } };
    }

    private static Node Tips()
    {
        // The array matters: the tooltip is opened on the same sprites that stand in the row. A
        // query left lazy would make new ones each time it is read, and the tooltip would belong
        // to a sprite that is on no page.
        var gifts = new[] { "chest/wood", "chest/brass" }.Select(static _ => new Sprite("gold/2")).ToArray();
        var handler = new RewardInfoTooltip();
        var tip = new Tip { Children = { new Label("Only before the roll") { Style = Styles.Tip } } };
        var button = new Button("OKAY");
        return new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain,
            Children =
            {
                new Starter(() =>
                {
                    // One reward of each of four types, so that all these forms of an entry are
                    // seen in one tooltip. Both tips are opened from the Starter, because they
                    // point at nodes that must have their place on the page first.
                    handler.Toggle(gifts[1],
                    [
                        new() { type = GameRewardType.Gold, gold = 2500 },
                        new() { type = GameRewardType.Gem, gem = 40 },
                        new() { type = GameRewardType.Avatar, avatarId = "faces/yuki" },
                        new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackInfo = "3" } },
                    ]);
                    tip.PointAt(button);
                }),
                new Row { Gap = 200, Children = { gifts } },
                new Node { Bottom = 200, Children = { button } },
                tip,
                handler,
            },
        };
    }

    private static Node Carousel()
    {
        var carousel = new BaseCarousel { Width = 520, Height = 400 };
        // The pages have to be there before the Starter calls GoTo(1).
        carousel.Initialize(new[] { "places/harbour", "places/garden", "places/palace" }.Select(static place => new Sprite(place)));
        return new Column { Children = { new Starter(() => carousel.GoTo(1)), carousel } };
    }

    private static Node Focus()
    {
        var target = new Node { Top = 300 };
        var group = new FocusController { targetTransform = target, Children = { Enumerable.Range(0, 3).Select(static i => new Sprite($"diceIcon{i}") { Left = i * 180, Top = 0 }) } };
        // The third of the icons, which stand 180 apart at 0, 180 and 360, is the one to be
        // focused; the target is an empty node that only marks a place, 300 from the top.
        return new Node { Inset = 0, Surface = NightRoom.Plain, Children = { target, group, new Starter(() => group.FocusObject(group.Children[2])) } };
    }

    private static Node Credit()
    {
        var number = new NumberAnimator { Style = Styles.Number };
        var counter = new Row { Gap = 10, Top = 60, Children = { new Sprite("coin") { Width = 52, Height = 52 }, number } };
        // The coins that the animation makes have the 52 by 52 of the coin in the counter, so they
        // match it in size. Nothing follows the animation here, hence the empty callback.
        return new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain,
            Children =
            {
                counter,
                new Starter(() => AnimationManager.I.ShowItemCreditAnim(
                    () => new Sprite("coin") { Width = 52, Height = 52 }, counter, new Vector2(0, -200), 250, new ItemCreditAnimParams { animTime = 1 }, () => { })),
            },
        };
    }

    private static Node News()
    {
        // Kept in an array since each badge is used twice: as the child of its button, and in the
        // Starter that fills it.
        var counts = new[] { new NotifCountHandler(), new NotifCountHandler(), new NotifCountHandler() };
        var boxes = new[] { new FeatureBox(), new FeatureBox() };
        boxes[0].Initialize("CLASSIC", "checkers");
        boxes[1].Initialize("HYPERGAMMON", "trophy");
        return new Column
        {
            Gap = 40,
            Children =
            {
                new Row { Gap = 28, Children = { from count in counts select new IconButton(Icons.Gift) { Children = { count } } } },
                new Row { Gap = 20, Children = { boxes } },
                new Starter(() =>
                {
                    for (var i = 0; i < counts.Length; i++)
                    {
                        // Gives 3, 63 and 123, so badges with one, two and three digits stand side
                        // by side. The first one is started without the jump, for comparison with
                        // the others.
                        counts[i].Initialize(i * 60 + 3);
                        counts[i].StartJumpNotif(jump: i > 0);
                    }
                    foreach (var box in boxes)
                        box.FadeIn();
                }),
            },
        };
    }

    private static Node List()
    {
        var list = new DynamicScrollView { Width = 592, Height = 800, Gap = 8, FadeLength = 60 };
        // Ranks 1 to 5000, far more than fit into a height of 800 with rows of 84 and gaps of 8:
        // fewer than nine are in view at a time.
        list.SetData(Enumerable.Range(1, 5000).Select(static rank => new PlayerData(rank)));
        list.PivotRank = 27;
        return list;
    }

    /// <summary>
    /// The base class ties this data to the row that shows it, and PlayerRow names this type in
    /// turn; the two have to be changed together.
    /// </summary>
    private sealed class PlayerData(int rank) : BaseScrollData<PlayerRow>
    {
        public int Rank => rank;
    }

    private sealed class PlayerRow : AbstractBaseScrollItem<PlayerData>
    {
        private readonly ListRow row = new() { Left = 0, Right = 0 };

        protected override void Build()
        {
            Height = 84;
            Surface = new PanelSurface();
            Children.Add(row);
        }

        public override void SetInfo(PlayerData data)
        {
            row.Title = $"Player {data.Rank}";
            // The surface is set for every player and not just for the lit one, so a row that is
            // given another player loses the light. The 27 has to agree with PivotRank in List.
            Surface = new PanelSurface { Lit = data.Rank == 27 };
        }
    }

    /// <summary>Sets something going when the page shows.</summary>
    private sealed class Starter(Action start) : Node
    {
        /// <summary>
        /// It has nothing to show, and in a column it would otherwise take a place and a gap of its
        /// own.
        /// </summary>
        protected override void Build() => IgnoreLayout = true;

        protected override void OnStart() => start();
    }
}
