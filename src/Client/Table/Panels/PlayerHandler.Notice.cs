using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Table;

// Why nothing happens at the other side of the table. A player whose line is gone looks just like one who thinks.
public sealed partial class PlayerHandler
{
    /// <summary>A player who decides at once need not be explained.</summary>
    private const float ThinksAfter = .8f;

    private const float NewsStay = 3, NameBesideNotice = 150;

    private readonly Locale notice = new() { MaxLines = 1, Active = false };
    private bool isAway;

    /// <summary>The player's line is gone, or back.</summary>
    public void ShowAway(bool away)
    {
        isAway = away;
        CancelCalls(nameof(notice));
        ShowNotice(away ? "LINE_LOST" : "");
    }

    /// <summary>The player has thrown and may still take other dice, or he has just taken some.</summary>
    public void ShowChoiceOfDice(bool hasRerolled)
    {
        if (isAway)
            return;
        CancelCalls(nameof(notice));
        if (hasRerolled)
        {
            ShowNotice("HAS_REROLLED");
            After(NewsStay, () => ShowNotice(""), nameof(notice));
        }
        else
            After(ThinksAfter, () => ShowNotice("THINKS_OF_REROLL"), nameof(notice));
    }

    /// <summary>The dice count: there is nothing left to choose.</summary>
    private void EndChoiceOfDice()
    {
        if (isAway || notice.LocaleTag == "HAS_REROLLED")
            return;
        CancelCalls(nameof(notice));
        ShowNotice("");
    }

    private void ShowNotice(string text)
    {
        notice.SetLocaleText(text);
        notice.Color = isAway ? Palette.Garnet200 : null;
        notice.Active = text != "";
        MakeRoomForNotice();
        ArrangeFoot();
    }

    /// <summary>In a narrow window the words stand beside the name, in the place of flag and trophies.</summary>
    private void MakeRoomForNotice()
    {
        var isBesideName = notice.Active && desk == null;
        playerName.MaxWidth = isBesideName ? NameBesideNotice : float.PositiveInfinity;
        badges.IgnoreLayout = countryFlag.IgnoreLayout = isBesideName;
        badges.Alpha = countryFlag.Alpha = isBesideName ? 0 : 1;
    }
}
