namespace Core.Platform.SDK.Groups;

// What is sent to the platform. The fields are the keys.

public sealed class GroupMembershipRequest(long group)
{
    public long group = group;
}

public sealed class GroupCreateRequest(string name, string tag, string enrollmentType, long requirement, int maxSize)
{
    public string name = name;
    public string tag = tag;
    public string enrollmentType = enrollmentType;
    public long requirement = requirement;
    public int maxSize = maxSize;
}

public sealed class UpdateGroupMotd(string motd)
{
    public string motd = motd;
}

public sealed class UpdateGroupSlogan(string slogan)
{
    public string slogan = slogan;
}

public sealed class UpdateGroupEnrollmentType(string enrollmentType)
{
    public string enrollmentType = enrollmentType;
}

public sealed class UpdateGroupRequirement(long requirement)
{
    public long requirement = requirement;
}

public sealed class KickRequest(long gamerTag)
{
    public long gamerTag = gamerTag;
}

public sealed class RoleChangeRequest(long gamerTag, string role)
{
    public long gamerTag = gamerTag;
    public string role = role;
}
