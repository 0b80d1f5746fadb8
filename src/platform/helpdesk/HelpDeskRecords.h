#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Describe.h"

// What the game and its help desk tell each other.
namespace Platform::HelpDesk {

struct Account {
  std::string address, appId, clientId, userAgent;
};
BOOST_DESCRIBE_STRUCT(Account, (), (address, appId, clientId, userAgent))

// What the desk's keepers have chosen.
struct Settings {
  std::vector<std::string> contactUsTags;
  std::int64_t maxAttachmentSize = 20 * 1024 * 1024;  // bytes
  bool anonymous = true;
  bool showClosedRequests = true, conversations = true, showArticleVotes = true;
};

struct Identity {
  std::string name, email;
};
BOOST_DESCRIBE_STRUCT(Identity, (), (name, email))

struct CustomField {
  std::int64_t id = 0;
  std::string value;
};
BOOST_DESCRIBE_STRUCT(CustomField, (), (id, value))

struct Attachment {
  std::string contentUrl;
};

struct Comment {
  std::string body;
  std::vector<std::string> uploads;  // tokens
  std::int64_t createdAt = 0;        // UTC ticks
};
BOOST_DESCRIBE_STRUCT(Comment, (), (body, uploads, createdAt))

struct Rating {
  std::string score, comment;
};
BOOST_DESCRIBE_STRUCT(Rating, (), (score, comment))

// A ticket. The desk gives it its id and its status.
struct Request {
  std::string id, status, subject;
  Identity requester;
  std::vector<std::string> tags;
  std::vector<CustomField> customFields;
  std::vector<Comment> comments;
  Rating rating;
};
BOOST_DESCRIBE_STRUCT(Request, (), (id, status, subject, requester, tags, customFields, comments, rating))

// Names, titles and bodies may hold HTML.
struct Article {
  std::int64_t id = 0;
  std::string title, body;
  int voteSum = 0;
};
BOOST_DESCRIBE_STRUCT(Article, (), (id, title, body, voteSum))

struct Section {
  std::int64_t id = 0, categoryId = 0;
  std::string name;
  std::vector<Article> articles;
};
BOOST_DESCRIBE_STRUCT(Section, (), (id, categoryId, name, articles))

struct Category {
  std::int64_t id = 0;
  std::string name;
};
BOOST_DESCRIBE_STRUCT(Category, (), (id, name))

struct HelpCenter {
  std::vector<Category> categories;
  std::vector<Section> sections;
};
BOOST_DESCRIBE_STRUCT(HelpCenter, (), (categories, sections))

}  // namespace Platform::HelpDesk
