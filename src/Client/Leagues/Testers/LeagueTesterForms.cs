/*
 * Gives testers forms of whole numbers that fill boards or show modals with made-up results. A
 * form's Build calls Open with the action for its button and then Ask for each figure, and the
 * action reads the figures when it is pressed. LeagueTesterContent registers the forms and lists
 * them among the debug options.
 */
using System.Globalization;
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>A form of figures for testers. A figure that is none leaves the one before.</summary>
public abstract class FiguresForm : DebugPage
{
    /// <summary>
    /// Empty until Open has run, so Open must come before the first Ask.
    /// </summary>
    private Column page = null!;

    protected void Open(string title, Action done) => page = MakePage(title, CloseModal, MakeAction("Done", done));

    /// <summary>
    /// Adds a row and returns a reader for it, not a value, so the action gets what stands there
    /// when it runs.
    /// </summary>
    protected Func<int> Ask(string name, int usual)
    {
        // The reader keeps last between calls. It starts with the usual figure, so a row that
        // never held a number still gives one.
        var (row, last) = (new EntryRow(name) { Text = usual.ToString(CultureInfo.InvariantCulture) }, usual);
        page.Children.Add(row);
        // With 20 as usual, "abc" gives 20. Once 7 has been read, "x" gives 7. A minus sign is
        // allowed, but there is no check of range.
        return () => last = int.TryParse(row.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var figure) ? figure : last;
    }
}

/// <summary>Puts players on the leaderboard that was looked at last.</summary>
public sealed class CustomLBMembersModal : FiguresForm
{
    protected override void Build()
    {
        // The action below captures these variables, not their values. They are filled by Ask
        // after Open and are set by the time the button can be pressed.
        Func<int> count = null!, lowest = null!, highest = null!;
        Open("Fill the leaderboard", () =>
        {
            // The type is that of the leaderboard shown last, in lower case, so the leaderboard
            // manager must exist by then.
            PayloadSender.Send(UserPayloadURI.AddCustomLeaderboardMember, new AddCustomLeaderboardMember
            {
                Payload = new() { memberCounts = count(), startScore = lowest(), endScore = highest(), type = LeaderboardManager.Own!.shownType.ToString().ToLowerInvariant(), subtype = "" },
            });
            CloseModal();
        });
        (count, lowest, highest) = (Ask("Players", 20), Ask("Lowest score", 500), Ask("Highest score", 5000));
    }
}

/// <summary>Gives the player's group other members, and himself a score.</summary>
public sealed class CustomLeagueMembersModal : FiguresForm
{
    protected override void Build()
    {
        Func<int> count = null!, lowest = null!, highest = null!, own = null!;
        Open("Fill the league", () =>
        {
            PayloadSender.Send(UserPayloadURI.AddCustomLeagueMember, new AddCustomLeagueMember
            {
                Payload = new() { memberCounts = count(), startScore = lowest(), endScore = highest(), ourScore = own(), tier = LeagueManager.Own!.Tier },
            });
            // Asked for after the new members are sent, so that the league on screen can take them
            // in.
            LeagueManager.Own.RequestLeagueData();
            CloseModal();
        });
        (count, lowest, highest, own) = (Ask("Players", 20), Ask("Lowest score", 500), Ask("Highest score", 5000), Ask("Own score", 1000));
    }
}

/// <summary>Shows the end of a period that never was.</summary>
public sealed class CustomLeagueDelightPopup : FiguresForm
{
    protected override void Build()
    {
        Func<int> now = null!, before = null!, reached = null!, rank = null!, pays = null!;
        Open("End of a league", () =>
        {
            // A cast from int is not checked, so a figure without a league gives a value that has
            // no name.
            var (current, last, between) = ((LeagueTierType)now(), (LeagueTierType)before(), (LeagueTierType)reached());
            // The league reached decides between two cases: 0 is an ordinary period, and another
            // figure is one that also ended a season.
            var hasSeasonEnded = between != LeagueTierType.None;
            // With now 3, before 1 and reached 0, both seasons are 2, the movement compares 3 with
            // 1, and the rewards are those of league 1. With reached 2, the last season is 1, the
            // movement compares 2 with 1, and the rewards of league 2 are joined by its season
            // rewards.
            ModalManager.I.OpenLeagueDelightModal(new(new LeagueData
            {
                currentTier = current,
                lastTier = last,
                tierInBetweenSeason = between,
                currentSeason = 2,
                lastSeason = hasSeasonEnded ? 1 : 2,
                lastRank = rank(),
                lastMovement = (hasSeasonEnded ? between : current).CompareTo(last),
                lastLeagueRewards = LeagueManager.Table.GetLeagueRewardsDictForRank(rank(), hasSeasonEnded ? between : last),
                lastSeasonRewards = hasSeasonEnded ? LeagueManager.Table.GetSeasonRewards(between) : null,
            })
            { showCollectAnim = pays() > 0 });
        });
        (now, before, reached) = (Ask("League now", 1), Ask("League before", 1), Ask("League at the season's end, 0 for none", 0));
        (rank, pays) = (Ask("Rank", 4), Ask("Coins fly (1) or not (0)", 0));
    }
}

/// <summary>Announces the player against himself.</summary>
public sealed class CustomEntryEffectsModal : FiguresForm
{
    /// <summary>
    /// Seconds from opening the announcement to its end.
    /// </summary>
    private const float ShowsFor = 3;

    protected override void Build()
    {
        Func<int> own = null!, other = null!;
        Open("Announce the best", () =>
        {
            // One card serves both sides, so both names read "you".
            var card = UserManager.I.userData!.GetPlayerMiniInfo();
            // A rank outside 1 to 3 makes an id that is not valid: own 1 and other 5 show one star
            // and a plain avatar, which tests that case too.
            ModalManager.I.OpenModal(ModalNames.VsEntryEffectModal, new VsEntryEffectModalData
            {
                TopEffectId = EntryEffectUI.IdOf(own()),
                BottomEffectId = EntryEffectUI.IdOf(other()),
                TopPlayer = card,
                BottomPlayer = card,
                TopPlaysFirst = other() >= own(),
            });
            // Nothing else ends the announcement here, as no game waits for it. It is closed and
            // destroyed in one step.
            After(ShowsFor, static () => ModalManager.I.CloseAndDestroyModal(ModalNames.VsEntryEffectModal));
        });
        (own, other) = (Ask("Own rank", 1), Ask("The other's rank", 2));
    }
}

internal sealed class LeagueTesterContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        Add<CustomLBMembersModal>("Fill the leaderboard", ModalNames.CustomLeaderbaordMembers);
        Add<CustomLeagueMembersModal>("Fill the league", ModalNames.CustomLeagueMembers);
        Add<CustomLeagueDelightPopup>("End of a league", ModalNames.CustomLeagueDelight);
        Add<CustomEntryEffectsModal>("Announce the best", ModalNames.CustomEntryEffectsModal);

        // Uses the same name to register the form and to open it, so that the debug option can't
        // point to another modal.
        void Add<T>(string title, string name) where T : BaseModal, new()
        {
            catalog.Modal<T>(name);
            catalog.DebugOption(title, () => ModalManager.I.OpenModal(name));
        }
    }
}
