/*
 * Holds the two dialogs that tell of last week's result; VipResults.Surface opens the first for
 * ranks 1 to 3 and the second for ranks 4 to 10. In both, Build makes the frame and Initialize
 * fills it. The first also moves its wreath in ShowDone, from the state that Initialize has set.
 * The button of either goes through VipResults.MarkSeen, which closes the dialog whether its
 * request succeeds or fails.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>Celebrates a player who was among the week's best three, on a drum.</summary>
public sealed class VipLeaderboardGratifModal : BaseModal
{
    private const float WreathAfter = .25f, WreathSeconds = .6f;

    private readonly Drum podium = new() { Top = 62 };
    private readonly Sprite wreath = new("vip/wreath") { Size = new Vector2(240), Top = -110 };
    private readonly Avatar profileHolder = new() { Size = new Vector2(130), Top = -56 };
    private readonly Locale rankInfoText = new() { Style = Styles.Title, Align = Align.Center, Balances = true };

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Shines = true,
        Children =
        {
            new Row { Justify = Align.Center, Children = { new Node { Size = new Vector2(240, 256), Children = { podium, wreath, profileHolder } } } },
            rankInfoText,
            new Locale("VIP_LAUREL") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons { Children = { new Button("CONTINUE", () => VipResults.MarkSeen(this)) { Name = "Continue", Height = 68, MinWidth = 260 } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The rank selects a text below, and there are three places, so it is held between 1 and
        // 3: 0 becomes 1, and 7 becomes 3.
        var rank = Math.Clamp(VipManager.I!.VipLeaderboardEntry.PrevLeaderboardRank, 1, VipResults.Podium);
        podium.Rank = rank;
        // The last 2 before the brace belongs to the key: rank 3 asks for VIP_P2_23.
        rankInfoText.SetLocaleText($"VIP_P2_2{rank}");
        profileHolder.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        // The laurel that closes round the picture now is larger than the one that the player wears.
        profileHolder.SetFrame(null);
        profileHolder.Level = 0;
        (wreath.Alpha, wreath.Scale) = (0, new Vector2(1.25f));
    }

    public override void ShowDone()
    {
        base.ShowDone();
        AudioManager.I.PlayEffect(AudioClipNames.vipIntro);
        // The wreath starts unseen and a quarter too large. After .25 s it shrinks to its size in
        // .6 s, while its fading in takes only .3 s; so it is opaque at .55 s and at rest at .85
        // s.
        new Sequence().Wait(WreathAfter).Append(wreath.ScaleTo(1, WreathSeconds).With(Eases.OutBack)).Join(wreath.FadeTo(1, WreathSeconds / 2)).For(wreath);
    }
}

/// <summary>Shows a player who missed the podium by little who stands there.</summary>
public sealed class VipLeaderboardSoCloseModal : BaseModal
{
    private const float PodiumScale = .82f;

    private readonly VipLeaderboardPodium podium = new() { Left = -72, Top = -118, Scale = new Vector2(PodiumScale) };
    private readonly TimeChip endTimer = new();

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Children =
        {
            new Locale("VIP_SO_CLOSE") { Style = Styles.Title, Align = Align.Center },
            new Node { Height = 342, Children = { podium } },
            new Locale("VIP_SO_CLOSE_INFO") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new Row { Justify = Align.Center, Children = { endTimer } },
            new DialogButtons { Children = { new Button("CONTINUE", () => VipResults.MarkSeen(this)) { Name = "Continue", Height = 68, MinWidth = 260 } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // An empty podium without an entrance and a timer at 0 fill the dialog until an answer is
        // there; Show then replaces both.
        podium.Show(new Dictionary<int, VipLeaderboardMemberData>(), enters: false);
        endTimer.ShowTime(0);
        // Ranks that the opener already has are shown at once and spare the request.
        if (data is VipLeaderboardModalData known)
            Show(known.ranks);
        else
            VipResults.Ask(this, VipResults.Podium, Show);
    }

    /// <summary>
    /// Serves both ways, the known ranks and the answer to the request. Of the answer only last
    /// week's best and the time left are used, not the ranks of this week.
    /// </summary>
    private void Show(VipLeaderboardDataRes answer)
    {
        // A missing list counts as an empty one, so the podium enters with nobody on it.
        podium.Show(answer.LastWeekTop3 ?? [], enters: true);
        endTimer.ShowTime(answer.TimeLeft);
    }
}
