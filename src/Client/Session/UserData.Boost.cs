using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// The boost that is bought or won.
public sealed partial class UserData
{
    public int xpMul;
    public double superBoostTime;

    private void ReadBoost(UserPayload record) => (xpMul, superBoostTime) = (record.xpMultiplier, record.xpMulExpireTime);
}
