/*
 * Presses random buttons on the page of card picks while the page is closed and the line is cut at
 * random, then compares the player's purse and remaining picks with the server's books. The books
 * are stocked between two sign-ins, so the client starts from them. Each round of the loop opens
 * the page if needed, presses at most one button, may disturb something, and lets a moment pass.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Server;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Cards;

public class CardPickTests
{
    /// <summary>Free, bought and second picks as they come, with the page closed in between and a line that breaks again and again. It can always be left,
    /// and all that the server has booked is the player's.</summary>
    [Fact]
    public async Task EveryPickIsPaidWhateverBecomesOfThePage()
    {
        // Stocks 20 picks of one kind and 15 of the other, and the loop runs until 120 updates
        // have been heard.
        const int Picks = 60;
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 3);
            player.SignIn();
            view.Change(player.Device, (books, account) =>
            {
                books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
                // Reckoned from the server's time, so the membership lasts through the test and a
                // second pick as a member can be offered.
                books.Change<MembershipRecord>(account, club => club.Ends = view.Now.AddDays(1));
                books.Change<PickRecord>(account, static picks => (picks.Times10, picks.Times100) = (Picks / 3, Picks / 4));
            });
            player.SignInAgain();
            var (chance, before, picked, again) = (new Random(3), player.Purse, 0, 0);
            EventManager.I.StartListening(EventType.DuruvIzizUpdate, _ => picked++);
            while (picked < Picks * 2)
            {
                if (!ModalManager.I.IsModalOpenByName(ModalNames.DuruvIzizModal))
                    ModalManager.I.OpenModal(ModalNames.DuruvIzizModal);
                var page = player.Find<DuruvIzizModal>()!;
                // Buttons that do not invite a click are left out. If none is left, the round just
                // lets time pass.
                var steps = page.FindAll<Pressable>().Where(static button => button is { IsActive: true, InvitesClick: true, Name: "Card1" or "Card2" or "Card3" or "Take" or "PickAgainAsMember" }).ToArray();
                // The pattern with var matches whatever is drawn and merely names it. With an
                // empty list the draw is not made.
                if (steps.Length > 0 && steps[chance.Next(steps.Length)] is var step)
                {
                    again += step.Name == "PickAgainAsMember" ? 1 : 0;
                    step.Press();
                }
                if (chance.Next(12) == 0)
                    ModalManager.I.CloseModal(page);
                // Not held back while a pick is open, so a cut may take a question or its answer
                // with it.
                if (chance.Next(25) == 0)
                    cable.Cut();
                // Ends the wait for the free pick on both sides together: the server's date is
                // cleared and the client's countdown set to .01. It is done while no request is
                // open, so that it does not change the terms of one under way.
                if (chance.Next(6) == 0 && DuruvIzizManager.Own is { duruvIzizTimeLeft: > 1 } waiting && !PickRequests.IsAnyOpen)
                {
                    view.Change(player.Device, static (books, account) => books.Change<PickRecord>(account, static picks => picks.FreeAgain = default));
                    waiting.duruvIzizTimeLeft = .01;
                }
                player.LiveFor(chance.NextDouble() * .2);
            }
            // An open request may be booked already but not yet shown, and the comparison would
            // fail.
            player.LiveUntil(static () => !PickRequests.IsAnyOpen);
            Assert.Equal(view.GetPurse(player.Device), player.Purse);
            var held = view.Change(player.Device, static (books, account) => books.Read<PickRecord>(account));
            Assert.Equal((held.Times10, held.Times100), (DuruvIzizManager.Own!.cardsCount, DuruvIzizManager.Own.cardsCount100));
            // Guards against an idle run: picks of the second kind were used, gold was won, and a
            // second pick was pressed at least once.
            Assert.True(held.Times100 < Picks / 4 && player.Purse.Gold > before.Gold && again > 0);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }
}
