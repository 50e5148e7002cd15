using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rooms;

/// <summary>A feature that keeps players apart. They may still be led to one table, where neither hears what the other says or gives.</summary>
internal interface ISilencePart : IPart
{
    bool Separates(long account, long other, Books books);
}
