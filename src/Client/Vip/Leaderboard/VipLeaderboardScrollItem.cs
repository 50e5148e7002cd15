/*
 * Shows one player's place in the weekly ranking as a row of a scrolling list. The constructor
 * builds the nodes once, and SetInfo fills them from a VipLeaderboardScrollData. SetInfo sets
 * whatever depends on the player in both cases, medal or none, own row or not, so that a second
 * call leaves nothing of an earlier player.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>
/// Whoever makes the list decides isOwn; the row itself compares no players.
/// </summary>
internal sealed class VipLeaderboardScrollData(VipLeaderboardMemberData member, bool isOwn) : BaseScrollData<VipLeaderboardScrollItem>
{
    public readonly VipLeaderboardMemberData member = member;
    public readonly bool isOwn = isOwn;
}

/// <summary>What a player has won this week, and which place that gives.</summary>
internal sealed class VipLeaderboardScrollItem : ClubRow<VipLeaderboardScrollData>
{
    private const int Medals = 3;

    private static readonly SKColor onMetal = 0xFF2A1206;

    private readonly Sprite rankBadge = new() { Size = new Vector2(44) };
    private readonly Label rankText = new() { Style = Styles.Number };
    private readonly ProfileHolder picture = new(58) { HasLevel = false, CanBlock = false };
    private readonly PlayerName player = new() { MostWidth = 240 };
    private readonly Label level = new() { Style = Styles.Small }, score = new() { Style = Styles.Number };

    public VipLeaderboardScrollItem()
    {
        Height = 78;
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 14,
            Children =
            {
                new Node { Size = new Vector2(44), Children = { rankBadge, new Row { Inset = 0, Justify = Align.Center, Children = { rankText } } } },
                picture,
                new Column { Grow = 1, Align = Align.Start, Children = { player, level } },
                score,
            },
        });
    }

    public override void SetInfo(VipLeaderboardScrollData data)
    {
        var member = data.member;
        // Ranks 1 to 3 get a medal with dark digits on it. Rank 4, and 0 as well, get the bare
        // number, and the picture name is cleared.
        var hasMedal = member.Rank is >= 1 and <= Medals;
        rankBadge.Active = hasMedal;
        rankBadge.PictureName = hasMedal ? VipPictures.GetMedal(member.Rank) : null;
        rankText.Color = hasMedal ? onMetal : Palette.Mist200;
        rankText.Text = $"{member.Rank}";
        var card = member.ToCard();
        // ToCard makes a new object on each call, so the change of name below reaches the label
        // but not the card that the picture holds.
        picture.Initialise(member.ToCard());
        if (data.isOwn)
            card.name = LocaleManager.I.GetLocaleString("YOU");
        player.Show(card);
        // The level is not part of the member's data; it is worked out from the XP with the level
        // configuration.
        level.Text = LocaleManager.I.GetLocaleString("LEVEL_NUM", ("NMBR", ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(member.XP)));
        score.Text = member.Score.ToString("N0", CultureInfo.CurrentCulture);
        score.Color = data.isOwn ? Palette.Ivory100 : Palette.Brass300;
        // Null takes the lit panel away again when the row goes from the player to somebody else.
        Surface = data.isOwn ? new PanelSurface { Lit = true } : null;
    }
}
