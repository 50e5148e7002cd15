namespace Ruzizezare.Server.Accounts;

// The computer's clock can be wrong for a while: its battery is flat, or it was set to another year.
internal sealed partial class Books
{
    private static readonly TimeSpan proof = TimeSpan.FromDays(1);

    /// <summary>The server has seen a later time than this one, and cannot know yet which of them is wrong. What is kept for good stays as it is
    /// until then.</summary>
    public bool IsClockBehind => One("SELECT latest > $1 FROM clock", static row => row.GetBoolean(0), time.GetUtcNow().ToUnixTimeSeconds());

    /// <summary>By the present clock the account is still to be opened, so it has no age.</summary>
    public bool IsBefore(long account) => One("SELECT created > $2 FROM account WHERE id = $1", static row => row.GetBoolean(0), account, time.GetUtcNow().ToUnixTimeSeconds());

    /// <summary>Notes how late it is. An earlier time by which the server has lived for a whole day is the right one; accounts that were opened when the
    /// clock was ahead are then as old as that, or they would stay new until their day comes.</summary>
    public void LookAtClock()
    {
        var now = time.GetUtcNow().ToUnixTimeSeconds();
        if (!IsClockBehind)
            Run("UPDATE clock SET latest = $1, fell = NULL", now);
        else if (FindFall() is not { } fell || now < fell)
            Run("UPDATE clock SET fell = $1", now);
        else if (now - fell >= proof.TotalSeconds)
        {
            Run("UPDATE account SET created = $1 WHERE created > $2", fell, now);
            Run("UPDATE clock SET latest = $1, fell = NULL", now);
        }
    }

    /// <summary>The first time that was seen after the clock fell back; null if it is right, as far as the server knows.</summary>
    private long? FindFall() => One("SELECT fell FROM clock", static row => row.IsDBNull(0) ? null : (long?)row.GetInt64(0));
}
