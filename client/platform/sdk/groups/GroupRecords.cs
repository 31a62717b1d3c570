namespace Core.Platform.SDK.Groups;

public sealed class GroupUser
{
    public long gamerTag;
    public GroupMemberships member = new();
    public long updated;
}

public sealed class GroupMemberships
{
    public List<GroupMembership> guild = [];
}

public sealed class GroupMembership
{
    public long id;
    public List<long> subGroups = [];
    public long joined;
}

public sealed class Group
{
    public long id;
    public string name = "";
    public string tag = "";
    public string slogan = "";
    /// <summary>What its members are told.</summary>
    public string motd = "";
    public string enrollmentType = "";
    public long requirement;
    public int maxSize;
    public List<Member> members = [];
    public List<SubGroup> subGroups = [];
    public long created;
    public int freeSlots;
    // What the player may do.
    public bool canDisband;
    public bool canUpdateEnrollment;
    public bool canUpdateMOTD;
    public bool canUpdateSlogan;
}

public sealed class Member
{
    public long gamerTag;
    public string role = "";
    // What the player may do with this member.
    public bool canKick;
    public bool canPromote;
    public bool canDemote;
}

public sealed class SubGroup
{
    public string name = "";
    public long requirement;
    public List<Member> members = [];
}

public sealed class GroupMembershipResponse
{
    public bool member;
}

public sealed class GroupCreateResponse
{
    public long group;
}

public sealed class GroupSearchResponse
{
    public List<Group> groups = [];
}

public sealed class AvailabilityResponse
{
    public bool name;
    public bool tag;
}
