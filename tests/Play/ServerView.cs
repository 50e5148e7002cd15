using System.Runtime.CompilerServices;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>What the server holds to be true, read behind its back.</summary>
internal sealed class ServerView(GameServer server)
{
    private readonly World world = World.Of(server);
    private readonly AccountStore accounts = WebOf(server).Services.GetRequiredService<AccountStore>();
    private readonly Matchmaker matchmaker = WebOf(server).Services.GetRequiredService<Matchmaker>();

    public DateTimeOffset Now => world.Clock.GetUtcNow();

    public Purse GetPurse(string device) => accounts.Change(books => books.FindByDevice(device) is { } account
        ? new Purse(account.Gold, account.Gems)
        : throw new InvalidOperationException("Nobody plays on this device."));

    /// <summary>Looks into the books of a player, or changes them behind his back.</summary>
    public T Change<T>(string device, Func<Books, long, T> change) => accounts.Change(books => change(books, books.FindByDevice(device)!.Id));

    public void Change(string device, Action<Books, long> change) => accounts.Change(books => change(books, books.FindByDevice(device)!.Id));

    /// <summary>The player spends something elsewhere.</summary>
    public void Spend(string device, long gold = 0, long gems = 0) =>
        Assert.True(accounts.TryChange(books => books.TryTake(books.FindByDevice(device)!.Id, gold, gems)));

    /// <summary>The turn that the player's game has come to; null when it is between two.</summary>
    public Turn? GetTurn(string device)
    {
        var account = accounts.Change(books => books.FindByDevice(device))!.Id;
        if (matchmaker.FindRoomOf(account) is not { } room)
            return null;
        var turn = new TaskCompletionSource<Turn?>();
        room.Post(() => turn.SetResult(Turn.Of(GameOf(room))));
        world.Settle();
        return turn.Task.Result;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "web")]
    private static extern ref WebApplication WebOf(GameServer server);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "game")]
    private static extern ref GameData GameOf(Room room);
}
