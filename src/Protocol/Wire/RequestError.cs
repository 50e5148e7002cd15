namespace Ruzizezare.Protocol.Wire;

/// <summary>What an answer says of a request that the server has refused without a closer reason. 0 stands for success.</summary>
public static class RequestError
{
    public const int Refused = 1;
}
