/*
 * Adds gallery samples for the board, for a single star and for two announcements. Each sample
 * calls SignIn before it opens its modal, because the modals read the user and the board from the
 * shared managers. SignIn overwrites both with made-up data, so the samples do not depend on their
 * order.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>The board of the highest league in the gallery.</summary>
internal sealed class StarsSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("league/stars", static modals =>
        {
            SignIn();
            modals.OpenModal(ModalNames.LeagueStarsMainModal);
        });
        catalog.ModalSample("league/star", static modals =>
        {
            SignIn();
            modals.OpenModal(ModalNames.EntryEffectModal, new EntryEffectModalData(EntryEffectUI.IdOf(1), null));
        });
        // "two" sets rank 2 against rank 1 and shows both stars. "one" gives the player no id, so
        // he appears with a plain avatar below the other's star.
        Versus("two", EntryEffectUI.IdOf(2));
        Versus("one", null);

        void Versus(string name, string? own) => catalog.ModalSample($"league/versus/{name}", modals =>
        {
            SignIn();
            // TopPlaysFirst is left false, so the bottom player with rank 1 is announced first and
            // larger.
            modals.OpenModal(ModalNames.VsEntryEffectModal, new VsEntryEffectModalData
            {
                TopPlayer = UserManager.I.userData!.GetPlayerMiniInfo(),
                TopEffectId = own,
                BottomPlayer = new() { name = "Otto", avatarID = "faces/otto", xp = 9000 },
                BottomEffectId = EntryEffectUI.IdOf(1),
            });
        });
    }

    private static void SignIn()
    {
        // The game code is the same as that of OurMember below. The modal marks the own row by it,
        // and the announcement writes "you" for it.
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", gameCode = "LEYLA234", avatarId = "faces/leyla", countryCode = "TR", xp = 5000 });
        // Seven days, with the last two left at the default value. All members share this one
        // array.
        LeagueStarsParticipation[] days = [LeagueStarsParticipation.Success, LeagueStarsParticipation.Success, LeagueStarsParticipation.Failure, LeagueStarsParticipation.Success, LeagueStarsParticipation.Ongoing, default, default];
        // Put in through Show, so no answer from a server is needed. The bots get no game code, so
        // none passes for the player, and his row with rank 37 is added at the end of the list.
        // Scores fall by 35 a place: 2480, 2445, 2410.
        LeagueStarsManager.I.Show(new()
        {
            TotalMembers = 30,
            OurMember = new() { Member = new() { gameCode = "LEYLA234", rank = 37, score = 1312 }, ParticipationArr = days },
            Leaderboard = (ConfigManager.I.GetConfig<LeagueFTUEBotsConfig>().bots ?? []).Select((bot, i) => new LeagueStarsLeaderboardMember
            {
                Member = new() { rank = i + 1, name = bot.name, avatarId = bot.profilePic, countryCode = bot.country, xp = 6000, score = 2480 - 35 * i },
                ParticipationArr = days,
            }).ToList(),
        });
    }
}
